/*
 * Checks how tags cut a text into stretches and how each stretch is set. The fixture parses with
 * the default font at size 20, so expected lengths are shares of 20. Parse hands out the parser's
 * own list, which the next call fills anew.
 */
#include "engine/text/RichText.h"

#include "engine/test/TestGame.h"
#include "engine/text/Fonts.h"

namespace engine {

namespace {

struct RichTextTest : testing::Test {
  RichTextTest() { Style = {.Font = The<Fonts>().Default(), .Size = 20}; }

  const std::vector<TextStretch>& Parse(std::string_view text) {
    Parser.Parse(text, Style);
    return Parser.Stretches();
  }

  std::string WordsOf(std::string_view text) {
    std::string words;
    for (auto& stretch : Parse(text)) words += stretch.Text;
    return words;
  }

  TestGame Game;
  TextStyle Style;
  RichText Parser;
};

}  // namespace

TEST_F(RichTextTest, TagsTakeNoRoomAndWhatIsNoneStays) {
  struct {
    const char* Text;
    const char* Words;
  } cases[] = {
      {"<line-height=44>Дом</line-height=34>", "Дом"},
      {"до<br>после", "до\nпосле"},
      {"<font=\"no such font\">7</font> день", "7 день"},
      {"a <3 b <> c <size> <size=big> <color=#12>", "a <3 b <> c <size> <size=big> <color=#12>"},
      {"<<b>x</b>", "<x"},
      {"<link=1>x</link>", "<link=1>x</link>"},
      {"</color>x", "x"},
      {"<b", "<b"},
  };
  // An unknown font still has its tag taken out, whereas an unknown tag, or a value that can't be
  // read, leaves the tag in the words.
  for (auto& [text, words] : cases) EXPECT_EQ(WordsOf(text), words);

  Style.HasTags = false;
  EXPECT_EQ(WordsOf("<b>Ник</b>"), "<b>Ник</b>");
}

TEST_F(RichTextTest, ATagHoldsUntilItIsClosedOrToTheEnd) {
  // Closing the colour leaves the bold that was opened after it, so 4 is bold and has no ink.
  auto stretches = Parse("1<color=#FF0000>2<b>3</color>4</b>5<alpha=#80>6<color=white>7");
  ASSERT_EQ(stretches.size(), 7u);
  auto how = [&](int digit) { return stretches[digit - 1].How; };

  for (int plain : {1, 4, 5, 6}) EXPECT_FALSE(how(plain).Ink);
  for (int red : {2, 3}) EXPECT_EQ(how(red).Ink, (Color{1, 0, 0}));
  for (int bold : {3, 4}) EXPECT_EQ(how(bold).Style, FontStyle::Bold);
  EXPECT_EQ(how(5).Style, FontStyle::Normal);
  // 0x80 is 128 of 255, about 0.502.
  EXPECT_NEAR(how(6).Opacity, 0.5f, 0.01f);
  // A colour brings its own opacity, so white ends the half of the alpha tag.
  EXPECT_EQ(how(7).Opacity, 1);
}

TEST_F(RichTextTest, LengthsAreTimesTheSizeOfTheText) {
  EXPECT_FLOAT_EQ(Parse("<size=30>x")[0].How.Size, 1.5f);
  EXPECT_FLOAT_EQ(Parse("<size=50%>x")[0].How.Size, 0.5f);
  EXPECT_FLOAT_EQ(Parse("<voffset=-0.35em>x")[0].How.Raise, -0.35f);
  // 44 over the text's 20 is 2.2.
  EXPECT_FLOAT_EQ(Parse("<line-height=44>x")[0].How.LineHeight, 2.2f);
}

}  // namespace engine
