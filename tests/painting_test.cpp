#include "engine/draw/painted_picture.h"
#include "game/props/school/art/painting_files.h"
#include "tests/saved_fixture.h"

static constexpr uint32_t White = ~0u, Red = 0xFF0000FF;

/// Paintings in files of their own.
struct Painting_Test : Saved_Test
{
    std::string Read(const std::string& name) { return Read_File("DrawingBoard/" + name).value_or(""); }
};

TEST_F(Painting_Test, a_painting_is_as_large_as_its_frame_and_comes_back)
{
    struct { int width, height, frame, wide, high; } cases[] = {
        {1024, 768, 0, 231, 173}, {1024, 768, 1, 231, 173}, {1024, 768, 2, 253, 190}, {1024, 768, 3, 341, 256},
        {300, 200, 0, 260, 173}}; // halves go to the even number
    for (auto& c : cases) {
        Pixels board(c.width, c.height, White);
        for (int y = 0; y < c.height; ++y) std::fill_n(board.Row(y), c.width / 2, Red);
        const std::string name = Painting_Files::Get_Name({60072, 0, 12 + c.frame});
        Painting_Files::Save(name, board, c.frame);
        auto stored = Painting_Files::Load(name);
        ASSERT_TRUE(stored);
        EXPECT_EQ(stored->width, c.wide);
        EXPECT_EQ(stored->height, c.high);
        EXPECT_EQ(stored->Row(c.high / 2)[c.wide / 4], Red);
        EXPECT_EQ(stored->Row(c.high / 2)[c.wide * 3 / 4], White);
    }
    EXPECT_TRUE(Read("6007212.json").starts_with("{\n    \"base64Bytes\": \"iVBORw0KGgo"));
}

TEST_F(Painting_Test, a_damaged_file_is_no_picture_and_is_kept_aside)
{
    Painting_Files::Save("whole.json", Pixels(40, 30, Red), 0);
    Painting_Files::Finish();
    const std::string whole = Read("whole.json");
    std::string cases[] = {"", "{", "[]", "{\"base64Bytes\": 5}", "{\"base64Bytes\": \"*\"}", "{\"base64Bytes\": \"AAAA\"}",
                           whole.substr(0, whole.size() / 2), whole.substr(0, whole.size() / 2) + "\"}"};
    for (auto& text : cases) {
        ASSERT_TRUE(Write_File("DrawingBoard/drawingboard.json", text));
        EXPECT_FALSE(Painting_Files::Load(Painting_Files::Board)) << text;
        EXPECT_EQ(Read("drawingboard.json.damaged"), text);
        EXPECT_FALSE(Painting_Files::Check_Exists(Painting_Files::Board));
    }
}

TEST_F(Painting_Test, the_newest_of_several_saves_counts_and_none_comes_after_a_delete)
{
    for (uint32_t colour : {White, White, Red}) Painting_Files::Save("1.json", Pixels(800, 600, colour), 0);
    EXPECT_EQ(Painting_Files::Load("1.json")->all.front(), Red);
    Painting_Files::Save("1.json", Pixels(800, 600, White), 0);
    Painting_Files::Remove("1.json");
    Painting_Files::Finish();
    EXPECT_FALSE(Painting_Files::Check_Exists("1.json"));
}

TEST(Painted_Picture, a_brush_prints_where_it_is_held_and_nothing_beyond_the_edge)
{
    Painted_Picture picture(Pixels(40, 20, White), {{0, 0}, {4, 2}});
    const Brush_Print square(Pixels(8, 8, White), 2); // 4 x 4 pixels
    picture.Print(square, {1, 1.5f}, {1, 0, 0, 1});
    picture.Print(square, {4, 0}, {1, 0, 0, 1});
    picture.Print(square, {-3, 9}, {1, 0, 0, 1});
    Pixels painted = picture.Get_Pixels();
    EXPECT_EQ(std::ranges::count(painted.all, Red), 16 + 4);
    EXPECT_EQ(painted.Row(5)[10], Red);
    EXPECT_EQ(painted.Row(19)[39], Red);
}
