/*
 * Tests the menu widgets in a running test game, and the digit grouping on its own. The fixture
 * builds each widget from JSON under a canvas and runs a frame; the tests then click, tap or set
 * values and let game time pass in steps chosen to fall within or after an animation. What the
 * widgets tell is gathered in local lists and counters, so that both the order and the number of
 * calls are checked.
 */
#include "engine/assets/Assets.h"
#include "engine/assets/ObjectReader.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/test/TestGame.h"
#include "engine/text/Text.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/widgets/CheckboxView.h"
#include "game/ui/zorvik/screens/widgets/CloseButton.h"
#include "game/ui/zorvik/screens/widgets/HighlightGlow.h"
#include "game/ui/zorvik/screens/widgets/NotificationBlock.h"
#include "game/ui/zorvik/screens/widgets/Numbers.h"
#include "game/ui/zorvik/screens/widgets/TimerPlate.h"
#include "game/ui/zorvik/screens/widgets/UISwitcher.h"
#include "game/unused/ui/SizeScalers.h"

namespace ui::zorvik {

using namespace std::chrono_literals;

namespace {

struct MenuWidgetsTest : testing::Test {
  Ref<SceneObject> Put(std::string_view object) {
    // The doubled braces are fmt's way to write single ones. The object's own JSON is an argument,
    // so its braces stay as they are.
    auto screen = ObjectReader("screen.json")
                      .ReadOne(ParseJson(fmt::format(
                          R"({{"name": "Screen", "RectTransform": {{}}, "Canvas": {{}}, "children": [{}]}})", object)));
    PutIntoScene(screen);
    // One frame passes before the object is handed out, so a test meets it already set up.
    Game.Frame();
    return &screen->GetTransform().Child(0).Owner();
  }
  template <class T>
  Ref<T> Put(std::string_view object) {
    return Put(object)->GetComponent<T>();
  }

  static RectTransform& RectBelow(const Ref<Component>& part, std::string_view path) {
    // The cast is to a reference, so a part without a RectTransform throws instead of giving null.
    return dynamic_cast<RectTransform&>(*part->GetTransform().Find(path));
  }

  // GoogleTest makes a new fixture for each test, so none inherits another's scene or clock.
  TestGame Game;
};

}  // namespace

TEST_F(MenuWidgetsTest, TheCloseButtonComesAndGoesAndTurnsIntoAnArrow) {
  auto close = Put<CloseButtonUI>(R"({"template": "legacy/widgets/CloseButton"})");
  auto click = [&] { close->CloseButton()->Button()->Click(); };
  auto scale = [&] { return RectBelow(close, "Face").LocalScale().x; };
  int closed = 0;
  EXPECT_EQ(scale(), 0);
  // No action is set yet, so this click must not count; nor must the one after
  // SetInteractable(false), which leaves one in all.
  click();
  close->SetCloseAction([&] { ++closed; });

  close->Show();
  Game.Run(0.5f);
  EXPECT_EQ(scale(), 1);
  click();
  close->SetInteractable(false);
  click();
  EXPECT_EQ(closed, 1);

  auto& stroke = RectBelow(close, "Face/Plate/Rising");
  EXPECT_EQ(stroke.Size(), Vec2(18, 4));
  close->ToArrow();
  // Caught on its way from 18 to 12 wide: 15 is the middle, and the tolerance allows for the frame
  // steps.
  Game.Run(0.125f);
  EXPECT_NEAR(stroke.Size().x, 15, 0.5f);
  EXPECT_NEAR(stroke.AnchoredPosition().y, 1.6f, 0.3f);
  // With true it takes its final shape at once, without another frame.
  close->ToArrow(true);
  EXPECT_EQ(stroke.Size(), Vec2(12, 4));

  bool isGone = false;
  // The callback must find the button already disabled, while right after the call it is still
  // enabled.
  close->Hide(false, [&] { isGone = !close->IsEnabled(); });
  EXPECT_TRUE(close->IsEnabled());
  Game.Run(0.5f);
  EXPECT_TRUE(isGone);
  close->CloseButton()->SetShown();
  close->Hide(true);
  close->Enable();
  EXPECT_EQ(scale(), 0) << "also when it was hidden out of sight";
}

TEST_F(MenuWidgetsTest, ABadgeGoesWithItsNumberAndRemembersWhatItIsTold) {
  // The first badge has no name and answers to the empty one. The second has neither a background
  // nor the flag to hide its text, so it shows its zero instead of the "?".
  auto block = Put<NotificationBlock>(R"({
    "name": "Block", "ui.zorvik.NotificationBlock": {"NotificationBadges": [
      {"AmountField": "Badge/Count", "Background": "Badge", "TransitionTime": 0.2},
      {"BadgeName": "gifts", "AmountField": "Gifts"}]},
    "children": [{"template": "legacy/widgets/Badge"}, {"name": "Gifts", "Text": {"Text": "?"}}]})");
  auto& badge = RectBelow(block, "Badge").Owner();
  auto number = [&](std::string_view path) { return RectBelow(block, path).Owner().GetComponent<Text>()->GetText(); };
  EXPECT_FALSE(badge.IsActive());
  EXPECT_EQ(number("Gifts"), "0");

  block->SetValue("", 5);
  EXPECT_TRUE(badge.IsActive());
  Game.Run(0.3f);
  EXPECT_EQ(badge.GetTransform().LocalScale(), Vec3(1));
  block->SetValue("", 0);
  // Half of the 0.2 seconds: the badge is still fading and must keep its old number.
  Game.Run(0.1f);
  EXPECT_TRUE(badge.IsActive());
  EXPECT_EQ(number("Badge/Count"), "5") << "until it is gone";
  block->SetValue("", 7);
  Game.Run(0.3f);
  EXPECT_TRUE(badge.IsActive()) << "it was called back on its way out";
  EXPECT_EQ(number("Badge/Count"), "7");

  block->HideBadges();
  // Told while the badges are hidden, so the text stays at 0 until ShowBadges hands out the stored
  // 3.
  block->SetValue("gifts", 3);
  Game.Run(0.3f);
  EXPECT_FALSE(badge.IsActive());
  EXPECT_EQ(number("Gifts"), "0");
  block->ShowBadges();
  EXPECT_EQ(number("Gifts"), "3");
  // The 7 was stored as well, so the unnamed badge is back at once, before its transition has run.
  EXPECT_TRUE(badge.IsActive());
}

TEST_F(MenuWidgetsTest, AGlowStandsBehindItsTargetAndGoesWithIt) {
  auto row = Put(R"({"name": "Row", "HorizontalGroup": {}, "children": [
    {"name": "First", "RectTransform": {"Size": [50, 50]}, "Image": {}},
    {"name": "Second", "RectTransform": {"Size": [60, 60]}, "Image": {}}]})");
  auto& place = row->GetTransform();
  Ref<Component> second = &place.Child(1);
  // Asking twice must add one glow only: two images and one glow make three children.
  for (int i = 0; i < 2; ++i) SetHighlight(second, true);
  ASSERT_EQ(place.ChildCount(), 3);
  auto glow = GetHighlight(second);
  // Index 1 puts the glow just before its target, which moves on to 2 and so is drawn over it.
  EXPECT_EQ(glow->GetTransform().SiblingIndex(), 1);
  dynamic_cast<RectTransform&>(*second).SetAnchoredPosition({80, 7});
  // Otherwise the row's layout could put the target back, and the glow would not be seen to follow
  // a move.
  second->Owner().AddComponent<LayoutElement>()->SetIgnoresLayout(true);
  Game.Frame();
  EXPECT_EQ(RectOf(*glow).Position(), second->GetTransform().Position());

  SetHighlight(second, false);
  EXPECT_FALSE(GetHighlight(second));
  SetHighlight(second, true);
  Game.Frame();
  // Switched off and on again, there is still one glow and no second beside it.
  EXPECT_EQ(place.ChildCount(), 3);
  second->Owner().Destroy();
  for (int i = 0; i < 2; ++i) Game.Frame();
  // Only the first image is left: the glow went with its target.
  EXPECT_EQ(place.ChildCount(), 1);
}

TEST_F(MenuWidgetsTest, ATimerCountsDownInRealTimeAndRingsOnce) {
  auto timer = Put<TimerPlate>(R"({"name": "Timer", "Text": {}, "ui.zorvik.TimerPlate": {"TimeText": "."}})");
  std::vector<std::string> told;
  int rings = 0;
  AddTo(Game, timer->ValueChanged().Subscribe([&] { told.push_back(timer->FormatTime()); }));
  AddTo(Game, timer->Elapsed().Subscribe([&] { ++rings; }));
  // A negative time counts as zero, and a countdown that is over from the start never rings.
  timer->Init(-5s);
  Game.Run(1);
  EXPECT_EQ(timer->FormatTime(), "0:00");
  EXPECT_EQ(rings, 0);
  // 3600 + 300 + 3 seconds are 65 minutes and 3 seconds; hours have no place of their own.
  timer->Init(1h + 5min + 3s);
  EXPECT_EQ(timer->FormatTime(), "65:03");

  // Begins at "0:01", which Init writes without telling, so "0:00" is the only change to be told.
  timer->Init(1500ms);
  // Stops game time, so only a timer that goes by the real clock can still finish.
  The<Clock>().SetTimeScale(0);
  Game.Run(3);
  EXPECT_THAT(told, testing::ElementsAre("0:00"));
  EXPECT_EQ(rings, 1);
}

TEST_F(MenuWidgetsTest, ASwitchTakesADoubleTapForOneAndOneOfSeveralBoxesIsTicked) {
  auto toggle = Put<UISwitcher>(R"({"template": "legacy/widgets/Switch"})");
  std::vector<bool> told;
  AddTo(Game, toggle->ValueChanged().Subscribe([&](bool value) { told.push_back(value); }));
  // Sets it without telling, so the list below doesn't begin with true.
  toggle->Init(true);
  // The first tap turns it off; the second comes while that is playing and is dropped. The tap
  // after 0.3 seconds turns it on again.
  for (int i = 0; i < 2; ++i) Game.Tap({187, 406});
  Game.Run(0.3f);
  Game.Tap({187, 406});
  EXPECT_THAT(told, testing::ElementsAre(false, true));

  auto group = Put<RadioButtonGroupView>(R"({
    "name": "Group", "ui.zorvik.RadioButtonGroupView": {"RadioButtons": ["One", "Two"]},
    "children": [{"name": "One", "template": "legacy/widgets/Checkbox"}, {"name": "Two", "template": "legacy/widgets/Checkbox"}]})");
  std::vector<int> chosen;
  AddTo(Game, group->SelectionChanged().Subscribe([&](int index) { chosen.push_back(index); }));
  auto box = [&](std::string_view name) { return RectBelow(group, name).Owner().GetComponent<CheckboxView>(); };
  EXPECT_EQ(group->SelectedIndex(), -1);
  // The second click on "Two" is told again and leaves it ticked, as a radio button can't be
  // cleared by its own click.
  for (auto name : {"One", "Two", "Two"}) box(name)->Owner().GetComponent<zorvik::UIButton>()->Click();
  EXPECT_THAT(chosen, testing::ElementsAre(0, 1, 1));
  EXPECT_FALSE(box("One")->State());
  EXPECT_TRUE(box("Two")->State());
}

TEST_F(MenuWidgetsTest, ThingsGrowWithAnotherRectangle) {
  // The source is 300 by 100. By width, 300 / 200 * 2 = 3; half the way from 2 to 3 is 2.5; by
  // height, 100 / 200 * 2 = 1. A reference of 0 leaves the scale at 2.
  for (auto [settings, scale] : {std::pair(R"("ReferenceValue": 200)", 3.0f),
                                 {R"("ReferenceValue": 200, "LerpValue": 0.5)", 2.5f},
                                 {R"("ReferenceValue": 200, "UseSourceHeight": true)", 1.0f},
                                 {R"("ReferenceValue": 0)", 2.0f}}) {
    auto scaled = Put<RectTransformScaler>(fmt::format(
        R"({{"name": "Scaled", "RectTransform": {{"Scale": [2, 2, 2]}},
             "ui.zorvik.RectTransformScaler": {{"SourceTransform": "Source", "ScaleFactor": [2, 2, 2], {}}},
             "children": [{{"name": "Source", "RectTransform": {{"Size": [300, 100]}}}}]}})",
        settings));
    EXPECT_EQ(scaled->GetRect().LocalScale().x, scale) << settings;
  }
}

TEST(MenuNumbers, HaveAGapBetweenTheirThousands) {
  // Covers a minus before a full group of three, the step from 999 to 1000, and texts that are no
  // number and come back unchanged.
  for (auto [text, separated] : {std::pair("1234567", "1 234 567"),
                                 {"-1234567", "-1 234 567"},
                                 {"-500", "-500"},
                                 {"999", "999"},
                                 {"1000", "1 000"},
                                 {"12a", "12a"},
                                 {"", ""}}) {
    EXPECT_EQ(SeparateDigits(std::string_view(text)), separated);
  }
}

}  // namespace ui::zorvik
