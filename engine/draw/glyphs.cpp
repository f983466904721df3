#include "engine/draw/glyphs.h"

#include "engine/base/log.h"
#include "engine/content/library.h"
#include "engine/draw/painter.h"

#include <SDL2/SDL_ttf.h>

static constexpr int Font_Size = 80;
/// Cells begin at multiples of this, so that the smaller levels of neighbours don't mix.
static constexpr int Grid = 1 << (Atlas_Levels - 1);
static constexpr int Gap = 4;

struct Cell
{
    int x, y, width, height;
};

static std::map<std::pair<char32_t, int>, Glyph> s_Glyphs;
static std::vector<uint8_t> s_Alpha; ///< the whole layer
static std::vector<Cell> s_New_Cells;
static int s_Next_X = 0, s_Row_Y = 0, s_Row_Height = 0;

static TTF_Font* Open_Font()
{
    if (TTF_Init() != 0) return nullptr;
    char* folder = SDL_GetBasePath(); // a phone has it beside the game, a desktop with its fonts
    std::string beside = std::string(folder ? folder : "") + "Quicksand-Bold.ttf";
    SDL_free(folder);
    TTF_Font* font = TTF_OpenFont(beside.c_str(), Font_Size);
    if (!font) font = TTF_OpenFont("/usr/share/fonts/truetype/quicksand/Quicksand-Bold.ttf", Font_Size);
    if (!font) Log_Error("Texts can't be shown, the font Quicksand is missing: ", TTF_GetError());
    return font;
}

static TTF_Font* Font()
{
    static TTF_Font* font = Open_Font();
    return font;
}

static std::optional<Cell> Find_Room(int width, int height)
{
    auto on_grid = [](int length) { return (length + 2 * Gap + Grid - 1) / Grid * Grid; };
    Cell cell{s_Next_X, s_Row_Y, on_grid(width), on_grid(height)};
    if (cell.x + cell.width > Atlas_Size) cell.x = 0, cell.y += s_Row_Height, s_Row_Height = 0;
    if (cell.y + cell.height > Atlas_Size) return {};
    s_Next_X = cell.x + cell.width;
    s_Row_Y = cell.y;
    s_Row_Height = std::max(s_Row_Height, cell.height);
    return cell;
}

static Glyph Draw_Glyph(char32_t letter, int outline)
{
    Glyph glyph;
    int left = 0, top = 0, advance = 0;
    TTF_SetFontOutline(Font(), 0);
    TTF_GlyphMetrics32(Font(), letter, &left, nullptr, nullptr, &top, &advance);
    glyph.advance = float(advance) / Font_Size;

    int baseline = TTF_FontAscent(Font()) + outline;
    TTF_SetFontOutline(Font(), outline);
    SDL_Surface* drawn = TTF_RenderGlyph32_Blended(Font(), letter, {255, 255, 255, 255});
    if (!drawn) return glyph; // a space
    auto alpha = [&](int column, int row) { return static_cast<const uint8_t*>(drawn->pixels)[row * drawn->pitch + column * 4 + 3]; };
    auto is_empty = [&](int row) {
        for (int column = 0; column < drawn->w; ++column)
            if (alpha(column, row)) return false;
        return true;
    };
    int first = 0, end = drawn->h;
    while (first < end && is_empty(first)) ++first;
    while (first < end && is_empty(end - 1)) --end;

    if (auto cell = Find_Room(drawn->w, end - first)) {
        s_Alpha.resize(size_t(Atlas_Size) * Atlas_Size);
        int x = cell->x + Gap, y = cell->y + Gap;
        for (int row = first; row < end; ++row)
            for (int column = 0; column < drawn->w; ++column)
                s_Alpha[size_t(y + row - first) * Atlas_Size + size_t(x + column)] = alpha(column, row);
        s_New_Cells.push_back(*cell);
        auto in_atlas = [](int pixel) { return uint16_t(pixel * 65535 / Atlas_Size); };
        int start = std::min(left, 0) - outline;
        glyph.picture = {Text_Layer, in_atlas(x), in_atlas(y), in_atlas(x + drawn->w), in_atlas(y + end - first),
                         {Vec2{float(start), float(baseline - end)} / Font_Size, Vec2{float(start + drawn->w), float(baseline - first)} / Font_Size}};
    } else {
        Log_First_Failure("letters", "there is no room for more");
    }
    SDL_FreeSurface(drawn);
    return glyph;
}

const Glyph* Find_Glyph(char32_t letter, float outline)
{
    if (!Font()) return nullptr;
    std::pair key{letter, int(std::lround(outline * Font_Size))};
    auto known = s_Glyphs.find(key);
    if (known == s_Glyphs.end()) known = s_Glyphs.emplace(key, Draw_Glyph(key.first, key.second)).first;
    return &known->second;
}

float Kerning(char32_t first, char32_t second)
{
    return Font() ? float(TTF_GetFontKerningSizeGlyphs32(Font(), first, second)) / Font_Size : 0;
}

static void Upload(const Cell& cell)
{
    std::vector<uint32_t> pixels;
    for (int level = 0; level < Atlas_Levels; ++level) {
        int step = 1 << level;
        pixels.clear();
        for (int y = cell.y; y < cell.y + cell.height; y += step)
            for (int x = cell.x; x < cell.x + cell.width; x += step) {
                uint32_t sum = 0;
                for (int row = y; row < y + step; ++row)
                    for (int column = x; column < x + step; ++column) sum += s_Alpha[size_t(row) * Atlas_Size + size_t(column)];
                pixels.push_back(sum / uint32_t(step * step) * 0x01010101u);
            }
        Painter::Upload(Text_Layer, level, cell.x / step, cell.y / step, cell.width / step, cell.height / step, pixels.data());
    }
}

void Upload_New_Glyphs()
{
    for (auto& cell : s_New_Cells) Upload(cell);
    s_New_Cells.clear();
}

void Upload_All_Glyphs()
{
    if (!s_Alpha.empty()) s_New_Cells = {{0, 0, Atlas_Size, Atlas_Size}};
}
