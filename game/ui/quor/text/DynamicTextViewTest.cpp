/*
 * Plays changes of a text for a given time and compares what can be seen with values worked out by
 * hand. The fixture puts a copy of the counter asset on a canvas and gives it round numbers; what
 * it doesn't set comes from the asset. `Cells` finds the running cells from left to right, and
 * `Letters` turns them into a string, so that one comparison covers characters, positions and the
 * number of cells.
 */
#include "game/ui/quor/text/DynamicTextView.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/data/Records.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "engine/text/Text.h"
#include "game/ui/quor/text/FontScaleConfig.h"

namespace ui::quor {

namespace {

// A counter as designers use it, with characters 10 points wide that all take a second to roll.
struct DynamicTextViewTest : testing::Test {
  DynamicTextViewTest() {
    auto screen = New<SceneObject>("Screen", New<RectTransform>());
    screen->AddComponent<Canvas>();
    The<World>().ActiveScene().Add(screen);
    View = Instantiate(Original, &screen->GetTransform());
    View->CharWidth = 10;
    View->CharSpawnMargin = 0;
    View->LayoutDuration = 0.5f;
    View->CharChangeDuration = 1;
    View->CharChangeDurationRandom = 0;
    // With linear eases a roll through three characters is at place 1 after half its time.
    View->LayoutEase = View->CharTweenEase = {.Ease = Ease::Linear};
  }

  std::vector<DynamicCharView*> Cells() {
    std::vector<DynamicCharView*> cells;
    auto& row = View->GetRect();
    for (int i = 0; i < row.ChildCount(); ++i) {
      // Children of the row that aren't running, such as cells waiting in the pool, don't count.
      auto cell = row.Child(i).Owner().GetComponent<DynamicCharView>();
      if (cell && cell->IsRunning()) cells.push_back(cell.Get());
    }
    // In a row from the right the positions are negative, but this still sorts from left to right.
    std::ranges::sort(cells, {}, [](auto* cell) { return cell->GetRect().AnchoredPosition().x; });
    return cells;
  }

  // What can be seen in a cell, and how far each letter is from its place: "7:0" at rest, "7:-13 8:13" half-way.
  static std::string Letters(const DynamicCharView& cell) {
    std::vector<std::string> letters;
    for (auto& letter : {cell.PrimaryChar, cell.SecondaryChar}) {
      if (letter->Char() == EmptyChar) continue;
      letters.push_back(
          fmt::format("{}:{}", letter->Text->GetText(), std::lround(letter->GetRect().AnchoredPosition().y)));
    }
    // The two letters take turns at leaving, so they are ordered by their text and not by their
    // role.
    std::ranges::sort(letters);
    return fmt::format("{}", fmt::join(letters, " "));
  }
  std::string Letters() {
    std::string all;
    for (auto* cell : Cells()) all += (all.empty() ? "" : " | ") + Letters(*cell);
    return all;
  }

  // Declared first, so that it exists before the asset is loaded and outlives the views.
  TestGame Game;
  Ref<DynamicTextView> Original = The<Assets>().Load<SceneObject>("ui/Counter")->GetComponent<DynamicTextView>();
  Ref<DynamicTextView> View;
};

// Makes some characters half as wide again.
Ref<FontScaleConfig> ScalesOf(auto... characters) {
  // Doubled braces come out as single ones in the JSON.
  std::vector<std::string> scales{fmt::format(R"({{"Char": "{}", "Scale": 1.5}})", characters)...};
  return FromJsonText<Ref<FontScaleConfig>>(fmt::format(R"({{"Scales": [{}]}})", fmt::join(scales, ", ")));
}

}  // namespace

TEST(FontScaleConfig, ListsEachCharacterOnce) {
  EXPECT_EQ(ScalesOf("ө", "з")->GetScales().at(U'ө'), 1.5f);
  EXPECT_THROW(ScalesOf("ө", "ө")->GetScales(), ArgumentError);
  // These fail while they are read, without a call of `GetScales`.
  for (auto wrong : {"", "өз"}) EXPECT_THROW(ScalesOf(wrong), BadData);
}

TEST_F(DynamicTextViewTest, UnitsRollToUnitsFromTheRight) {
  View->FromRight = true;
  View->SeparatorWidth = 4;
  View->SetText("999");
  View->SetTextAndAnimate("1000");
  EXPECT_EQ(Cells().size(), 3);
  // The width takes half a second, and its end brings the fourth cell at the latest.
  Game.Run(0.5f);
  EXPECT_EQ(Cells().size(), 4);
  Game.Run(1.1f);
  EXPECT_EQ(Letters(), "1:0 | 0:0 | 0:0 | 0:0");
  // Four times 10, and a gap of 4 after the first digit.
  EXPECT_EQ(View->GetRect().Size().x, 44);

  auto* units = Cells().back();
  View->SetTextAndAnimate("998");
  Game.Run(1.1f);
  EXPECT_EQ(Letters(), "9:0 | 9:0 | 8:0");
  // The very same cell still shows the units, so the one that went was at the left.
  EXPECT_EQ(Cells().back(), units);
  EXPECT_EQ(View->GetRect().Size().x, 30);
}

TEST_F(DynamicTextViewTest, PlacesItsCharacters) {
  View->SeparatorWidth = 4;
  View->Spacing = 1;
  View->Padding = {.Left = 3, .Right = 5};
  auto spans = [this](std::string_view text) {
    View->SetText(text);
    std::string spans;
    for (auto* cell : Cells()) {
      auto& rect = cell->GetRect();
      spans += fmt::format("{}+{} ", rect.AnchoredPosition().x, rect.Size().x);
    }
    return spans + fmt::format("in {}", View->GetRect().Size().x);
  };

  // Only the padding is left, 3 + 5.
  EXPECT_EQ(spans(""), "in 8");
  EXPECT_EQ(spans("123"), "3+10 14+10 25+10 in 40");
  // The second cell begins at 3 + 10 + 1 + 4 = 18, with spacing and gap; the third at 18 + 10 + 1
  // = 29.
  EXPECT_EQ(spans("1234567"), "3+10 18+10 29+10 40+10 55+10 66+10 77+10 in 92") << "with gaps before 2 and 5";
  View->MonospaceFont = true;
  EXPECT_EQ(spans("2.5k"), "3+10 14+10 25+10 36+10 in 51") << "which has no thousands";
  View->MonospaceFont = false;
  View->FontScaleConfig = ScalesOf("ө");
  // The scaled character is 15 wide, so the next one begins at 3 + 15 + 1 = 19.
  EXPECT_EQ(spans("өз"), "3+15 19+10 in 34");

  View->MaxChars = 3;
  View->SetText("Көше");
  // Three characters, though they take six bytes in UTF-8.
  EXPECT_EQ(View->GetText(), "Көш");
}

TEST_F(DynamicTextViewTest, RollsToALongerTextAndBack) {
  // With a single character to choose from, what rolls by in between is known.
  View->SequenceChars = "5";
  View->SetText("99");
  int updates = 0;
  View->SetTextAndAnimate("100", [&] { ++updates; });
  Game.Run(0.25f);
  // A quarter of the roll is place 0.5: the 9 is half-way out below, and the 5 half-way in from
  // above.
  EXPECT_EQ(Letters(), "5:13 9:-13 | 5:13 9:-13") << "there is no room yet for a third one";
  EXPECT_EQ(View->GetRect().Size().x, 25);
  Game.Run(0.25f);
  EXPECT_FALSE(View->IsPlayingAnimation());
  // Half a second has 30 frames, and the end of the tween calls once more.
  EXPECT_EQ(updates, 31) << "one for each frame and one for the end";
  EXPECT_EQ(Cells().size(), 3);
  Game.Run(1);
  EXPECT_EQ(Letters(), "1:0 | 0:0 | 0:0");

  View->SetTextAndAnimate("99");
  Game.Run(0.75f);
  EXPECT_EQ(View->GetRect().Size().x, 20);
  // Place 1.5 lies between the 5 and the 9. The third cell is between its two empty characters, so
  // it shows nothing but is still in the row, hence the bar at the end.
  EXPECT_EQ(Letters(), "5:-13 9:13 | 5:-13 9:13 | ");
  Game.Run(0.3f);
  EXPECT_EQ(Letters(), "9:0 | 9:0");
}

TEST_F(DynamicTextViewTest, ShowsTheWholeTextHoweverFewFramesThereAre) {
  View->SetTextAndAnimate("1234567");
  // Two frames outlast the tween of half a second. With one cell for each update, most of them can
  // only come at its end.
  Game.Frame(0.3f);
  Game.Frame(0.3f);
  EXPECT_EQ(Cells().size(), 7);
}

TEST_F(DynamicTextViewTest, OnlyNewCharactersRollUnlessAllShall) {
  View->SetText("25");
  View->SetTextAndAnimate("26");
  Game.Run(0.1f);
  EXPECT_TRUE(Letters().starts_with("2:0 | "));
  View->ReplaceSame = true;
  // The text is the same as before, so only `ReplaceSame` can set the 2 in motion.
  View->SetTextAndAnimate("26");
  Game.Run(0.1f);
  EXPECT_FALSE(Letters().starts_with("2:0 | "));
}

TEST_F(DynamicTextViewTest, WhatRollsGoesOnFromWhereItIs) {
  View->SetText("5");
  View->SetTextAndAnimate("6");
  // Without a delay, the first two waits lead to places 0.4 and 1.4, before and after the last
  // character comes into sight. So the first change replaces that character, and the second one
  // has to wait for the next roll.
  for (float wait : {0.2f, 0.5f, 0.7f, 0.1f}) {
    Game.Run(wait);
    std::string before = Letters();
    View->SetTextAndAnimate(View->GetText() == "6" ? "7" : "6");
    // No time has passed since, so any difference would be a jump.
    EXPECT_EQ(Letters(), before);
  }
  Game.Run(2);
  EXPECT_EQ(Letters(), "6:0");
}

TEST_F(DynamicTextViewTest, KeepsUpWithANumberThatChangesInEveryFrame) {
  View->LayoutEase = {.Ease = Ease::InOutQuad};
  View->CharChangeDelayRandom = 0.5f;
  View->CharChangeDuration = 0.4f;
  View->SetText("95");
  auto show = [this](float number) { View->SetTextAndAnimate(fmt::to_string(int(number))); };
  auto counting = Tween::FromTo(Game, 95, 250, 4, show)->SetEase(Ease::Linear);
  std::set<std::string> seen;
  for (int frame = 0; counting->IsActive(); ++frame) {
    // Every third frame is a long one, so that rolls are also met at uneven places.
    Game.Frame(frame % 3 ? 0.008f : 0.1f);
    seen.insert(Letters(*Cells().back()));
    // Strings compare from their first character on: "95" isn't below "195", so numbers with two
    // digits are left out. From 100 to 170 it takes about 1.8 seconds, enough for the 1 to arrive
    // after a delay of up to 0.5 and a roll of 0.4.
    bool isPastHundred = View->GetText() > "170" && View->GetText() < "195";
    if (isPastHundred) EXPECT_EQ(Letters(*Cells()[0]), "1:0") << "what doesn't change stands still";
  }
  EXPECT_EQ(Cells().size(), 3);
  EXPECT_GT(seen.size(), 50) << "the last digit never stands still";

  Game.Run(2);
  EXPECT_EQ(Letters(), "2:0 | 5:0 | 0:0");
}

TEST_F(DynamicTextViewTest, ShowsItsTextAtOnceWhenItComesBack) {
  View->SetTextAndAnimate("777");
  Game.Run(0.3f);
  // This comes in the middle of the rolls. `OnDisable` stops them, and `OnEnable` sets the latest
  // text at once.
  View->Owner().SetActive(false);
  EXPECT_FALSE(View->IsPlayingAnimation());
  View->Owner().SetActive(true);
  EXPECT_EQ(Letters(), "7:0 | 7:0 | 7:0");
}

TEST_F(DynamicTextViewTest, CharactersCanHaveStylesOfTheirOwn) {
  Original->CharFontStyles = {{'+', FontStyle::Superscript}};
  // A new copy is needed, since `Init` reads the styles only once.
  View = Instantiate(Original, View->GetRect().Parent());
  auto styles = [this](std::string_view text) {
    View->SetText(text);
    std::vector<FontStyle> styles;
    for (auto* cell : Cells()) styles.push_back(cell->PrimaryChar->Text->GetFontStyle());
    return styles;
  };
  EXPECT_EQ(styles("9+"), std::vector({FontStyle::Normal, FontStyle::Superscript}));
  // The cells are used again with their characters swapped, so a style must go with the character
  // and not with the cell.
  EXPECT_EQ(styles("+9"), std::vector({FontStyle::Superscript, FontStyle::Normal}));
}

TEST_F(DynamicTextViewTest, ChangesItsColourAsAWhole) {
  View->SetText("12");
  ColorTo(View, {1, 0, 0, 1}, 0.5f);
  Game.Run(0.6f);
  FadeTo(View, 0.5f, 0.5f);
  Game.Run(0.6f);
  // The third cell joins after both tweens, and has to take the colour over from the text.
  View->SetTextAndAnimate("123");
  Game.Run(0.6f);
  for (auto* cell : Cells()) EXPECT_EQ(cell->PrimaryChar->Text->GetColor(), Color(1, 0, 0, 0.5f));
}

TEST_F(DynamicTextViewTest, EachChangeOfEqualWidthPlaysForTheWholeTime) {
  View->SetText("10");
  View->SetTextAndAnimate("11");
  // No cell comes or goes, so the extra time counts once.
  float whole = View->LayoutDuration + View->LayoutExtraDurationPerChar;
  Game.Run(whole * 0.75f);
  View->SetTextAndAnimate("12");
  Game.Run(whole * 0.75f);
  // One and a half times the whole has passed since the first change, but only three quarters
  // since the second, which started the tween anew.
  EXPECT_TRUE(View->IsPlayingAnimation());
  Game.Run(whole * 0.5f);
  EXPECT_FALSE(View->IsPlayingAnimation());
}

TEST_F(DynamicTextViewTest, ATextThatGetsShorterWhileItIsHiddenIsWholeAfterwards) {
  View->SetText("1000");
  View->Owner().SetActive(false);
  View->SetTextAndAnimate("900");
  // `OnEnable` sets "900" again, which takes away the fourth cell whether or not it has finished
  // leaving.
  View->Owner().SetActive(true);
  Game.Run(2);
  EXPECT_EQ(Letters(), "9:0 | 0:0 | 0:0");
  // Another change shows that the three cells that are left still follow the text.
  View->SetTextAndAnimate("901");
  Game.Run(2);
  EXPECT_EQ(Letters(), "9:0 | 0:0 | 1:0");
}

}  // namespace ui::quor
