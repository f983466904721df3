#include "tools/bake/atlas.h"

#include "engine/content/archive.h"
#include "engine/content/library.h"
#include "tools/bake/parallel.h"
#include "tools/bake/problems.h"
#include "tools/bake/silhouette.h"

#include <lz4.h>

#include <algorithm>
#include <cmath>
#include <unordered_map>

static constexpr int Border = 2; ///< pixels around a picture that smoothing may read
static constexpr int Cell = 4;   ///< pictures begin at multiples of this, so that smaller levels don't mix neighbours
static constexpr int Largest_Piece = Atlas_Size / 2 - 2 * Border;

/// A part of a painting that goes into an atlas in one piece.
struct Block
{
    int x = 0, y = 0, width = 0, height = 0; ///< in the painting's raster; may lie a pixel outside
    Rect area;
    int layer = -1, atlas_x = 0, atlas_y = 0;
};

/// One painting, however many parts show it.
struct Painted
{
    const Painting* painting;
    std::string drawing;
    Raster raster;
    bool is_sharp = false;
    int tile = 0;
    std::vector<Block> blocks;

    uint32_t Pixel(const Block& block, int x, int y) const
    {
        if (tile) x = (x % block.width + block.width) % block.width;
        x += block.x, y += block.y;
        if (is_sharp) x = std::clamp(x, 0, raster.width - 1), y = std::clamp(y, 0, raster.height - 1);
        bool is_inside = x >= 0 && x < raster.width && y >= 0 && y < raster.height;
        return is_inside ? raster.pixels[size_t(y) * raster.width + x] : 0;
    }
};

static bool Columns_Are_Equal(const Raster& r)
{
    for (int y = 0; y < r.height; ++y)
        for (int x = 1; x < r.width; ++x)
            if (r.pixels[size_t(y) * r.width + x] != r.pixels[size_t(y) * r.width]) return false;
    return true;
}

static bool Rows_Are_Equal(const Raster& r)
{
    return std::equal(r.pixels.begin() + r.width, r.pixels.end(), r.pixels.begin());
}

static bool Is_Empty(const Painted& painted, const Block& block)
{
    for (int y = 0; y < block.height; ++y)
        for (int x = 0; x < block.width; ++x)
            if (painted.Pixel(block, x, y)) return false;
    return true;
}

static void Cut_Into_Blocks(Painted& painted)
{
    const Raster& raster = painted.raster;
    const Painting& painting = *painted.painting;
    if (raster.pixels.empty()) return;

    // Plain skies and dimmings need few pixels, whatever area they cover.
    constexpr int Plain = 8;
    bool is_large = raster.width > 64 || raster.height > 64;
    bool plain_x = is_large && raster.width > Plain && Columns_Are_Equal(raster), plain_y = is_large && raster.height > Plain && Rows_Are_Equal(raster);
    painted.is_sharp = painting.is_sharp || plain_x || plain_y;
    int margin = painted.is_sharp ? 0 : 1; // an empty edge keeps outlines smooth when they turn
    int x0 = -margin, y0 = -margin, width = raster.width + 2 * margin, height = raster.height + 2 * margin;

    auto to_world = [&](float x, float y) { return Vec2{(float(raster.left) + x) / painting.scale / 100, -(float(raster.top) + y) / painting.scale / 100}; };
    Rect whole{to_world(float(x0), float(y0 + height)), to_world(float(x0 + width), float(y0))};
    if (painting.size) whole = {whole.Centre() - *painting.size / 200, whole.Centre() + *painting.size / 200};

    if (int tile = int(std::lround(painting.tile * painting.scale)); tile && !plain_x) {
        painted.tile = tile;
        if (width >= 3 * tile) x0 = tile; // away from the drawing's end
        painted.blocks.push_back({x0, y0, std::min(tile, width), height, whole});
        return;
    }
    int used_width = plain_x ? Plain : width, used_height = plain_y ? Plain : height;
    int largest = painting.is_whole || painting.is_sharp ? Atlas_Size - 2 * Border : Largest_Piece;
    int columns = (used_width + largest - 1) / largest, rows = (used_height + largest - 1) / largest;
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column) {
            int left = column * largest, right = std::min(left + largest, used_width);
            int top = row * largest, bottom = std::min(top + largest, used_height);
            auto across = [&](int x, int y) {
                return Vec2{Lerp(whole.min.x, whole.max.x, float(x) / float(used_width)), Lerp(whole.max.y, whole.min.y, float(y) / float(used_height))};
            };
            Block block{x0 + left, y0 + top, right - left, bottom - top, {across(left, bottom), across(right, top)}};
            if (!Is_Empty(painted, block)) painted.blocks.push_back(block);
        }
}

/// Free room of a layer, in cells: the largest rectangles that hold nothing yet, which may overlap.
struct Free_Room
{
    struct Place
    {
        int left, top, right, bottom;
        bool Contains(const Place& o) const { return left <= o.left && top <= o.top && right >= o.right && bottom >= o.bottom; }
    };
    std::vector<Place> places{{0, 0, Atlas_Size / Cell, Atlas_Size / Cell}};

    /// The place that would be filled best in one direction, and what stays free there; null when none is large enough.
    std::pair<const Place*, int> Best(int width, int height) const
    {
        std::pair<const Place*, int> best{nullptr, Atlas_Size};
        for (auto& place : places)
            if (int x = place.right - place.left - width, y = place.bottom - place.top - height; x >= 0 && y >= 0 && std::min(x, y) < best.second)
                best = {&place, std::min(x, y)};
        return best;
    }

    void Take(const Place& taken)
    {
        std::vector<Place> left;
        for (auto& p : places) {
            if (taken.left >= p.right || taken.right <= p.left || taken.top >= p.bottom || taken.bottom <= p.top) {
                left.push_back(p);
                continue;
            }
            if (taken.left > p.left) left.push_back({p.left, p.top, taken.left, p.bottom});
            if (taken.right < p.right) left.push_back({taken.right, p.top, p.right, p.bottom});
            if (taken.top > p.top) left.push_back({p.left, p.top, p.right, taken.top});
            if (taken.bottom < p.bottom) left.push_back({p.left, taken.bottom, p.right, p.bottom});
        }
        places.clear();
        for (size_t i = 0; i < left.size(); ++i) {
            bool is_needed = true;
            for (size_t j = 0; j < left.size() && is_needed; ++j)
                is_needed = i == j || !left[j].Contains(left[i]) || (left[i].Contains(left[j]) && i < j);
            if (is_needed) places.push_back(left[i]);
        }
    }
};

/// Gives every block its place, the longest first; returns how many layers that takes.
static int Pack(std::vector<Painted>& all)
{
    auto cells = [](int pixels) { return (pixels + 2 * Border + Cell - 1) / Cell; };
    std::vector<Block*> blocks;
    for (auto& painted : all)
        for (auto& block : painted.blocks) blocks.push_back(&block);
    std::ranges::stable_sort(blocks, std::greater{}, [](Block* b) { return std::pair{std::max(b->width, b->height), std::min(b->width, b->height)}; });

    std::vector<Free_Room> layers;
    for (Block* block : blocks) {
        int width = cells(block->width), height = cells(block->height), layer = -1, least = Atlas_Size;
        const Free_Room::Place* place = nullptr;
        for (size_t i = 0; i < layers.size(); ++i)
            if (auto [found, rest] = layers[i].Best(width, height); found && rest < least) place = found, least = rest, layer = int(i);
        if (!place) {
            layer = int(layers.size());
            place = &layers.emplace_back().places[0];
        }
        block->layer = layer;
        block->atlas_x = place->left * Cell + Border;
        block->atlas_y = place->top * Cell + Border;
        layers[size_t(layer)].Take({place->left, place->top, place->left + width, place->top + height});
    }
    return int(layers.size());
}

/// All levels of a layer, one after the other, each the average of the one before.
static std::vector<uint32_t> Draw_Layer(const std::vector<Painted>& all, int layer)
{
    size_t total = 0;
    for (int level = 0; level < Atlas_Levels; ++level) total += size_t(Atlas_Size >> level) * (Atlas_Size >> level);
    std::vector<uint32_t> pixels(total);
    for (auto& painted : all)
        for (auto& block : painted.blocks) {
            if (block.layer != layer) continue;
            for (int y = -Border; y < block.height + Border; ++y)
                for (int x = -Border; x < block.width + Border; ++x)
                    pixels[size_t(block.atlas_y + y) * Atlas_Size + block.atlas_x + x] = painted.Pixel(block, x, y);
        }
    uint32_t* from = pixels.data();
    for (int size = Atlas_Size / 2, level = 1; level < Atlas_Levels; ++level, size /= 2) {
        uint32_t* to = from + size_t(size) * size * 4;
        for (int y = 0; y < size; ++y)
            for (int x = 0; x < size; ++x) {
                const uint32_t* p = from + size_t(y) * 4 * size + x * 2;
                uint32_t mean = 0;
                for (int shift = 0; shift < 32; shift += 8) {
                    auto part = [shift](uint32_t pixel) { return pixel >> shift & 255; };
                    mean |= (part(p[0]) + part(p[1]) + part(p[2 * size]) + part(p[2 * size + 1]) + 2) / 4 << shift;
                }
                to[size_t(y) * size + x] = mean;
            }
        from = to;
    }
    return pixels;
}

static void Place(Picture& picture, const Block& block)
{
    auto coordinate = [](int pixel) { return uint16_t(std::lround(float(pixel) * 65535 / Atlas_Size)); };
    picture.atlas = uint8_t(block.layer);
    picture.u0 = coordinate(block.atlas_x), picture.u1 = coordinate(block.atlas_x + block.width);
    picture.v0 = coordinate(block.atlas_y), picture.v1 = coordinate(block.atlas_y + block.height);
    picture.area = block.area;
}

template <class Call> static void Each_Painted_Part(std::vector<Drawing_Part>& parts, Call call)
{
    for (auto& part : parts) {
        Each_Painted_Part(part.parts, call);
        if (!part.picture.Is_Empty()) call(part);
    }
}

/// With its door closed and its light off; what has no such state is seen always.
static bool Is_Seen_At_Rest(const Drawing& drawing, const Drawing_Part& part)
{
    if (part.hidden || part.name.starts_with("status_")) return false;
    if (part.name == "on") return !drawing.Find_Part("off");
    if (part.name == "open") return !drawing.Find_Part("closed");
    return true;
}

int Bake_Set(const std::string& name, std::vector<Painted_Drawing>& drawings, Painter& painter, const std::filesystem::path& out)
{
    // Equal paintings are painted and stored once.
    std::vector<Painted> all;
    std::unordered_map<std::string, size_t> known;
    std::vector<std::vector<size_t>> numbers(drawings.size());
    for (size_t i = 0; i < drawings.size(); ++i)
        for (auto& painting : drawings[i].paintings) {
            Vec2 size = painting.size.value_or(Vec2{});
            std::string key = painting.svg;
            for (float v : {painting.scale, painting.tile, float(painting.is_sharp), size.x, size.y}) key += Join(" ", std::to_string(v));
            auto [at, is_new] = known.emplace(std::move(key), all.size());
            if (is_new) all.push_back({&painting, drawings[i].drawing.name, {}, false, 0, {}});
            numbers[i].push_back(at->second);
        }
    In_Parallel(all.size(), [&](size_t i) {
        try {
            all[i].raster = painter.Paint(*all[i].painting);
        } catch (const std::exception& failure) {
            throw std::runtime_error(all[i].drawing + " " + failure.what());
        }
        Cut_Into_Blocks(all[i]);
    });

    int layers = Pack(all);
    std::vector<std::string> packed(layers);
    In_Parallel(packed.size(), [&](size_t layer) {
        auto pixels = Draw_Layer(all, int(layer));
        int size = int(pixels.size() * 4);
        packed[layer].resize(size_t(LZ4_compressBound(size)));
        packed[layer].resize(size_t(LZ4_compress_default(reinterpret_cast<const char*>(pixels.data()), packed[layer].data(), size, int(packed[layer].size()))));
    });

    std::vector<Drawing> finished;
    for (size_t i = 0; i < drawings.size(); ++i) {
        Drawing& drawing = drawings[i].drawing;
        std::vector<const Raster*> at_rest;
        for (auto& part : drawing.parts)
            if (!part.picture.Is_Empty() && Is_Seen_At_Rest(drawing, part))
                if (auto& raster = all[numbers[i][part.picture.u1 - 1]].raster; !raster.pixels.empty()) at_rest.push_back(&raster);
        drawing.bounds = Bounds_Of(at_rest);
        drawing.silhouette = Silhouette_Of(at_rest);
        Each_Painted_Part(drawing.parts, [&](Drawing_Part& part) {
            auto& blocks = all[numbers[i][part.picture.u1 - 1]].blocks;
            part.picture.u1 = 0;
            if (blocks.size() == 1) return Place(part.picture, blocks[0]);
            for (auto& block : blocks) Place(part.parts.emplace_back().picture, block);
        });
        finished.push_back(drawing);
    }
    Archive_Writer records, layer_file;
    records(layers, finished);
    layer_file(packed);
    Write_Baked(out / "sets" / (name + ".drawings"), records.bytes);
    Write_Baked(out / "sets" / (name + ".layers"), layer_file.bytes);
    return layers;
}
