// Turns pictures that `pack` made small back into what `bake` wrote, in a worker of the page.
#include "engine/content/archive.h"

#include <emscripten.h>
#include <webp/decode.h>

int main()
{
    const auto size = size_t(EM_ASM_INT(return Module.file.length));
    std::string file(size, 0);
    EM_ASM({ HEAPU8.set(Module.file, $0); }, file.data());
    std::vector<std::string_view> images;
    Archive_Reader reader(file);
    reader(images);
    Archive_Writer all; // a list of them, one after the other: together they would take many times as much
    auto count = uint32_t(images.size());
    all(count);
    std::vector<uint32_t> pixels;
    for (std::string_view image : images) {
        const auto* bytes = reinterpret_cast<const uint8_t*>(image.data());
        int width = 0, height = 0;
        WebPGetInfo(bytes, image.size(), &width, &height);
        pixels.resize(size_t(width) * size_t(height));
        if (!WebPDecodeRGBAInto(bytes, image.size(), reinterpret_cast<uint8_t*>(pixels.data()), pixels.size() * 4, width * 4))
            throw std::runtime_error("a picture is damaged");
        std::string packed = Image::Pack(pixels, width / Image::Grid, height / Image::Grid);
        all(packed);
    }
    EM_ASM(
        {
            const all = HEAPU8.slice($0, $0 + $1);
            postMessage(all, [all.buffer]);
        },
        all.bytes.data(), all.bytes.size());
}
