#include "tools/bake/sound/loudness.h"

#include <algorithm>
#include <cmath>
#include <numbers>

static void Filter(Samples& samples, double b0, double b1, double b2, double a1, double a2)
{
    double z1 = 0, z2 = 0;
    for (double& sample : samples) {
        double in = sample, out = b0 * in + z1;
        z1 = b1 * in - a1 * out + z2;
        z2 = b2 * in - a2 * out;
        sample = out;
    }
}

static Samples As_Heard(Samples samples)
{
    double k = std::tan(std::numbers::pi * 1681.974 / Sound_Rate), q = .70718, high = std::pow(10, 3.99984 / 20);
    double mid = std::pow(high, .49967), a0 = 1 + k / q + k * k;
    Filter(samples, (high + mid * k / q + k * k) / a0, 2 * (k * k - high) / a0, (high - mid * k / q + k * k) / a0, 2 * (k * k - 1) / a0,
           (1 - k / q + k * k) / a0);
    k = std::tan(std::numbers::pi * 38.135 / Sound_Rate), q = .50033;
    a0 = 1 + k / q + k * k;
    Filter(samples, 1, -2, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0);
    return samples;
}

/// Mean power of pieces that overlap by half.
static std::vector<double> Powers(const Samples& samples, double seconds)
{
    size_t length = size_t(seconds * Sound_Rate), start = 0;
    std::vector<double> powers;
    do {
        double sum = 0;
        for (size_t i = start; i < std::min(start + length, samples.size()); ++i) sum += samples[i] * samples[i];
        powers.push_back(sum / length);
        start += length / 2;
    } while (start + length / 2 < samples.size());
    return powers;
}

static double To_Lufs(double power) { return -.691 + 10 * std::log10(power + 1e-12); }

double Loudest(const Samples& samples)
{
    auto powers = Powers(As_Heard(samples), .1);
    return To_Lufs(*std::max_element(powers.begin(), powers.end()));
}

static double Mean_Above(const std::vector<double>& powers, double limit)
{
    double sum = 0;
    int count = 0;
    for (double power : powers)
        if (To_Lufs(power) > limit) sum += power, ++count;
    return To_Lufs(count ? sum / count : 0);
}

double Loudness(const Samples& left, const Samples& right)
{
    auto powers = Powers(As_Heard(left), .4), others = Powers(As_Heard(right), .4);
    for (size_t i = 0; i < powers.size(); ++i) powers[i] += others[i];
    return Mean_Above(powers, std::max(-70., Mean_Above(powers, -70) - 10));
}

double Peak(const Samples& samples)
{
    double peak = 0;
    for (double sample : samples) peak = std::max(peak, std::abs(sample));
    return peak;
}

double Seam(const Samples& samples)
{
    size_t near = std::min<size_t>(2000, samples.size() / 2);
    double sum = 0, jump = samples.front() - samples.back();
    for (size_t i = 1; i < near; ++i) {
        double after = samples[i] - samples[i - 1], before = samples[samples.size() - i] - samples[samples.size() - i - 1];
        sum += after * after + before * before;
    }
    double usual = std::sqrt((sum + jump * jump) / (2 * near)) + 1e-6;
    return 20 * std::log10(std::abs(jump) / usual + 1e-3);
}
