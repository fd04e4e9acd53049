/*
 * Lays texts out at size 20 and checks the characters, bars and bounds that come of it. The
 * fixture's Arrange turns places back into strings, one for each line, so that most cases compare
 * plain text. RoomFor measures a sample text to give rooms that follow the font's widths. Both
 * helpers use the shared Style, so a change to it counts for all later calls in the same test.
 */
#include "engine/text/TextLayout.h"

#include "engine/base/Utf8.h"
#include "engine/test/TestGame.h"
#include "engine/text/Fonts.h"

namespace engine {

namespace {

struct TextLayoutTest : testing::Test {
  TextLayoutTest() { Style = {.Font = The<Fonts>().Default(), .Size = 20}; }

  // What stands on each line.
  std::vector<std::string> Arrange(std::string_view text, Vec2 room) {
    Text.SetText(text, Style);
    Text.Arrange({{0, 0}, room});
    std::vector<std::string> lines;
    // Nothing is higher than this, so the first character always begins a line. After that, only a
    // lower baseline does; a raised letter keeps the baseline of its line.
    float baseline = std::numeric_limits<float>::infinity();
    for (auto& character : Text.Characters()) {
      if (character.Baseline < baseline) lines.emplace_back();
      baseline = character.Baseline;
      // Line breaks are shaped as spaces, so they show up as a space at the end of a line, and a
      // blank line reads as a single space.
      AppendCodePoint(lines.back(), character.Shown.Glyph.Code);
    }
    return lines;
  }

  Vec2 RoomFor(std::string_view text) {
    Text.SetText(text, Style);
    return Text.Measure();
  }

  // Stands first, so that it is there before the style and the text are made and outlives them.
  TestGame Game;
  TextStyle Style;
  TextLayout Text;
};

using Lines = std::vector<std::string>;

}  // namespace

TEST_F(TextLayoutTest, BreaksLinesBetweenWords) {
  // The room is as wide as the first text. In the width of "раз и два", the text "раз и двааа"
  // breaks before "и", since a lone Cyrillic letter should not end a line. A hyphen allows a break
  // between letters but not between digits.
  struct {
    const char* Widest;
    const char* Text;
    Lines Expected;
  } cases[] = {
      {"раз два", "раз два три", {"раз два ", "три"}},
      {"два три", "раз\nдва три\n\nx", {"раз ", "два три ", " ", "x"}},
      {"три-раз", "два-три-раз", {"два-", "три-раз"}},
      {"000-20", "10 000-20 000", {"10 ", "000-20 ", "000"}},
      {"10\u00A0000", "10\u00A0000 раз", {"10\u00A0000 ", "раз"}},
      {"слов", "словоо", {"слов", "оо"}},
      {"раз и два", "раз и двааа", {"раз ", "и двааа"}},
      {"раз — дв", "раз — два", {"раз — ", "два"}},
      {"раз —", "два раз — два", {"два ", "раз — ", "два"}},
      {"двааа", "и двааа", {"и ", "двааа"}},
  };
  for (auto& [widest, text, expected] : cases) EXPECT_EQ(Arrange(text, {RoomFor(widest).x, 99}), expected);
  // No width at all means no limit, so the words stay on one line.
  EXPECT_EQ(Arrange("раз два", {0, 0}), Lines({"раз два"}));

  // Around the middle, a short last word is joined by others, if that takes no further line.
  constexpr const char* Words = "раз два три четыре пять";
  // Filling each line would leave "пять" alone below the others, which is what the left alignment
  // still shows further down.
  Vec2 room{RoomFor("раз два три четыре").x, 99};
  EXPECT_EQ(Arrange(Words, room), Lines({"раз два три ", "четыре пять"}));
  Style.Align = Alignment::Left;
  EXPECT_EQ(Arrange(Words, room), Lines({"раз два три четыре ", "пять"}));

  Style.Wraps = false;
  EXPECT_EQ(Arrange("раз два три", {10, 10}), Lines({"раз два три"}));
}

TEST_F(TextLayoutTest, StandsWhereItsAlignmentSays) {
  Rect area{{-50, -30}, {200, 100}};
  for (auto align : {Alignment::TopLeft, Alignment::Center, Alignment::BottomRight}) {
    Style.Align = align;
    Text.SetText("раз\nдва!!!", Style);
    Text.Arrange(area);
    Rect bounds = Text.Bounds();
    Vec2 free = area.Size - bounds.Size;
    EXPECT_EQ(bounds.Min, area.Min + free * PointOf(align));

    auto& last = Text.Characters().back();
    // The corners lie close around the ink, which may end a little before the letter's full width
    // does.
    EXPECT_NEAR(last.Corners[2].x, bounds.Max().x, 3);
    EXPECT_GT(last.Baseline, bounds.Min.y);
  }
}

TEST_F(TextLayoutTest, EndsWithAnEllipsisWhereTheRoomEnds) {
  Style.Overflow = TextOverflow::Ellipsis;
  Vec2 needed = RoomFor("раз два");
  EXPECT_EQ(Arrange("раз два", needed), Lines({"раз два"}));
  // The second line has no room below, so the first ends with an ellipsis although it would fit by
  // itself.
  EXPECT_EQ(Arrange("раз два три", needed), Lines({"раз д…"}));
  EXPECT_EQ(Arrange("раз два три", needed * Vec2(1, 2)), Lines({"раз два ", "три"}));

  Style.Wraps = false;
  // Here nothing is dropped: the only line is too wide, and so it is cut.
  EXPECT_EQ(Arrange("раз два три", needed), Lines({"раз д…"}));
  EXPECT_LE(Text.Bounds().Size.x, needed.x);
}

TEST_F(TextLayoutTest, ShrinksUntilItFits) {
  Style.SmallestSize = 5;
  Arrange("раз", {200, 100});
  EXPECT_EQ(Text.Size(), 20);

  // A line is 24 high at size 20, so two of them would need 48. The text has to shrink until it
  // needs no more than 24.
  Arrange("раз два три", {60, 24});
  EXPECT_LT(Text.Size(), 20);
  EXPECT_GT(Text.Size(), 5);
  EXPECT_LE(Text.Bounds().Size.x, 60);
  EXPECT_LE(Text.Bounds().Size.y, 24);

  // Even one line at size 5 is 6 high, more than the 4 there are, so the size stops at the
  // smallest allowed.
  Arrange("раз два три", {6, 4});
  EXPECT_EQ(Text.Size(), 5);
}

TEST_F(TextLayoutTest, LinesStandAsFarApartAsTheyAreTold) {
  auto step = [&](std::string_view text) {
    Arrange(text, {300, 300});
    return Text.Characters().front().Baseline - Text.Characters().back().Baseline;
  };
  EXPECT_NEAR(step("а\nб"), 24, 0.01);
  // The height in a tag is the whole distance, not a factor on the usual 24.
  EXPECT_NEAR(step("<line-height=44>а\nб</line-height>"), 44, 0.01);
  Style.LineHeight = 1.5f;
  EXPECT_NEAR(step("а\nб"), 36, 0.01);
}

TEST_F(TextLayoutTest, ARaisedDigitLeavesTheOthersWhereTheyAre) {
  Arrange("15", {100, 50});
  // A copy, because the next Arrange fills the same list again.
  auto still = Text.Characters();
  Arrange("1<voffset=0.5em>5", {100, 50});
  auto& raised = Text.Characters();

  EXPECT_EQ(raised[0].Corners, still[0].Corners);
  // Half an em at size 20 is 10.
  EXPECT_NEAR(raised[1].Corners[0].y, still[1].Corners[0].y + 10, 0.01);
}

TEST_F(TextLayoutTest, StylesChangeTheLetters) {
  Style.Style = FontStyle::UpperCase;
  EXPECT_EQ(Arrange("қала", {200, 50}), Lines({"ҚАЛА"}));
  Style.Style = FontStyle::SmallCaps;
  EXPECT_EQ(Arrange("Қала", {200, 50}), Lines({"ҚАЛА"}));
  // Only letters that were small shrink: the capital keeps an em of 20, the others get 16.
  EXPECT_LT(Text.Characters()[1].Em, Text.Characters()[0].Em);

  Style.Style = FontStyle::Underline;
  Arrange("раз два\nтри", {200, 90});
  // Both lines belong to one stretch, but a bar never goes on from one line to the next.
  ASSERT_EQ(Text.Bars().size(), 2u);
  EXPECT_NEAR(Text.Bars()[0].Area.Size.x, RoomFor("раз два").x, 0.01);
}

TEST_F(TextLayoutTest, ColoursOfTagsKeepTheOpacityOfTheText) {
  Arrange("а<color=#0000FF80>б", {100, 50});
  std::array<Color, 4> faintRed;
  faintRed.fill({1, 0, 0, 0.5f});
  Text.Paint(faintRed);
  EXPECT_EQ(Text.Characters()[0].Colors[0], ByteColor(255, 0, 0, 128));
  // The tag's opacity of 128 of 255 is halved by the text's 0.5, which gives 64.
  EXPECT_EQ(Text.Characters()[1].Colors[3], ByteColor(0, 0, 255, 64));
}

}  // namespace engine
