#include "engine/draw/particles.h"

#include "engine/base/log.h"
#include "engine/content/library.h"
#include "engine/json/json.h"
#include "engine/time/clock.h"

#include <map>

template <class Value> static Value At(const std::vector<Value>& steps, float part)
{
    float place = std::clamp(part, 0.f, 1.f) * float(steps.size() - 1);
    size_t step = std::min(size_t(place), steps.size() - 1), next = std::min(step + 1, steps.size() - 1);
    return Lerp(steps[step], steps[next], place - float(step));
}

static float Between(Vec2 range) { return Random_Float(range.x, range.y); }

void Particles::Set_Systems(std::vector<Particle_System> systems)
{
    m_Streams.clear();
    for (auto& look : systems) m_Streams.emplace_back().look = std::move(look);
    Changed();
}

void Particles::Play()
{
    m_Playing = true;
    for (auto& stream : m_Streams) {
        stream.time = -stream.look.delay;
        stream.owed = stream.look.rate > 0; // the first comes at once
        stream.ended = false;
    }
}

void Particles::Stop()
{
    m_Playing = false;
    for (auto& stream : m_Streams) stream.ended = true;
}

bool Particles::Is_Alive() const
{
    return m_Playing || std::any_of(m_Streams.begin(), m_Streams.end(), [](auto& stream) { return !stream.particles.empty(); });
}

bool Particles::Is_Looping() const { return !m_Streams.empty() && m_Streams[0].look.loop; }

void Particles::Set_Looping(bool loop)
{
    for (auto& stream : m_Streams) stream.look.loop = loop;
}

void Particles::Set_Start_Colors(const std::vector<Color>& colors)
{
    for (auto& stream : m_Streams) stream.look.start_colors = colors;
}

void Particles::Disable()
{
    for (auto& stream : m_Streams) stream.particles.clear();
    Renderable::Disable();
}

void Particles::Animate()
{
    if (!Is_Alive()) return;
    float seconds = Delta_Time();
    m_Playing = false;
    for (auto& stream : m_Streams) {
        Move(stream, seconds);
        if (!stream.ended) Give(stream, seconds);
        m_Playing |= !stream.ended;
    }
    Changed();
    if (m_Destroy_When_Done && !Is_Alive()) Get_Node().Destroy();
}

void Particles::Move(Stream& stream, float seconds)
{
    const Particle_System& look = stream.look;
    for (auto& particle : stream.particles) {
        particle.age += seconds;
        particle.velocity.y -= look.gravity * seconds;
        particle.velocity *= std::exp(-look.drag * seconds);
        particle.place += particle.velocity * seconds;
        particle.angle += particle.spin * seconds;
    }
    std::erase_if(stream.particles, [](auto& particle) { return particle.age >= particle.life; });
}

void Particles::Give(Stream& stream, float seconds)
{
    const Particle_System& look = stream.look;
    float before = stream.time;
    stream.time += seconds;
    if (stream.time < 0) return;
    if (before <= 0)
        for (int i = 0; i < look.burst; ++i) Add_One(stream, 0);

    stream.owed += look.rate * (std::min(stream.time, look.duration) - std::max(before, 0.f));
    for (; stream.owed >= 1; --stream.owed) Add_One(stream, (stream.owed - 1) / look.rate);

    if (stream.time < look.duration) return;
    if (look.loop) stream.time = 0;
    else stream.ended = true;
}

/// `age`: how long ago within this frame it began, so that a stream has no gaps when frames are slow.
void Particles::Add_One(Stream& stream, float age)
{
    const Particle_System& look = stream.look;
    const Affine& world = Get_Node().World();
    Vec2 start{Random_Float(-0.5f, 0.5f) * look.area.x, Random_Float(-0.5f, 0.5f) * look.area.y};
    float direction = (look.direction + Random_Float(-0.5f, 0.5f) * look.spread) * Degrees;
    Vec2 way{std::cos(direction), std::sin(direction)};
    Vec2 velocity = way * Between(look.speed);

    Particle particle;
    particle.picture = look.pictures[size_t(Random_Int(0, int(look.pictures.size())))];
    particle.velocity = {world.a * velocity.x + world.c * velocity.y, world.b * velocity.x + world.d * velocity.y};
    particle.place = world * start + particle.velocity * age;
    particle.age = age;
    particle.life = Between(look.life);
    particle.size = Between(look.size) * Get_Node().Scale().y;
    particle.angle = Between(look.angle);
    particle.spin = Between(look.spin);
    particle.phase = Random_Float(0, 360);
    particle.mirrored = look.mirror && Random_Int(0, 2);
    particle.color = look.start_colors[size_t(Random_Int(0, int(look.start_colors.size())))];
    stream.particles.push_back(particle);
}

void Particles::Draw(Quads& quads) const
{
    for (auto& stream : m_Streams)
        for (auto& particle : stream.particles) {
            const Particle_System& look = stream.look;
            float part = particle.age / particle.life, size = particle.size * At(look.grow, part);
            float sine = std::sin(particle.angle * Degrees) * size, cosine = std::cos(particle.angle * Degrees) * size;
            float side = particle.mirrored ? -1.f : 1.f;
            float swing = look.sway.x * std::sin((particle.phase + 360 * look.sway.y * particle.age) * Degrees);
            quads.Add(*particle.picture, {cosine * side, sine * side, -sine, cosine, particle.place.x + swing, particle.place.y},
                      Tint(particle.color * At(look.colors, part), look.light));
        }
}

/// An effect's streams are read when it is first asked for, and again after other content was opened.
static const std::vector<Particle_System>& Systems_Of(std::string_view name)
{
    static std::map<std::string, std::vector<Particle_System>, std::less<>> known;
    static int opened = 0;
    if (opened != Content::Open_Count()) known.clear();
    opened = Content::Open_Count();

    auto found = known.find(name);
    if (found != known.end()) return found->second;
    auto& systems = known[std::string(name)];
    try {
        auto effect = Content::Effects().find(name);
        if (effect == Content::Effects().end()) throw Content_Error("it isn't in content/effects");
        systems = Read_Particle_Systems(*effect);
    } catch (const std::exception& failure) {
        Log_Error("can't show the effect ", name, ": ", failure.what());
    }
    return systems;
}

/// Screens begin one layer higher.
static constexpr int In_Front_Of_The_Room = 5;

Particles& Show_Effect(std::string_view name, Vec2 position, float scale, Node* parent)
{
    Node& node = Node::New(name, parent);
    node.Set_Position(position);
    node.Set_Local_Scale(scale);
    auto& particles = node.Add<Particles>();
    particles.Set_Systems(Systems_Of(name));
    particles.Set_Layer(In_Front_Of_The_Room);
    particles.m_Destroy_When_Done = true;
    particles.Play();
    return particles;
}
