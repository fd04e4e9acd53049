/*
 * Plays whole gestures on a real sheet and checks where it ends up, how the tint follows and who
 * holds the input lock. The fixture opens the sheet, links the tint on arrival and counts closes;
 * tests then press, move and release fingers and let the menus settle. After a close, IsAllClear
 * asks for everything at once: sheet disabled, tint gone, camera drawing all layers and input
 * unlocked.
 */
#include "game/ui/zorvik/screens/popup/ZorvikPopupScreen.h"

#include "engine/canvas/Image.h"
#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "game/core/graph/State.h"
#include "game/ui/quor/popup/UiPopupScroller.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/links/ZorvikLinkage.h"
#include "game/ui/zorvik/screens/snapshot/ZorvikUnderlayImage.h"
#include "game/ui/zorvik/screens/test/TestMenus.h"

namespace ui::zorvik {

namespace {

// A sheet over the town, opened and closed as the menus' states do it.
struct ZorvikPopupScreenTest : testing::Test {
  ZorvikPopupScreenTest() {
    Sheet = Menus.Bring<ZorvikPopupScreen>("legacy/screens/ScrollSheet");
    Open();
  }

  void Open() {
    Sheet->PlayShowAnimation({}, [this] {
      // The test unlocks here and in the close callback, as the menus' states would; otherwise the
      // lock would outlast the animation.
      ZorvikScreen::UnlockInput();
      Sheet->LinkUnderlay();
      Sheet->SetCloseCallback([this] {
        ++Closed;
        ZorvikScreen::UnlockInput();
      });
    });
    Menus.Settle();
  }

  // Pulls the sheet at its upper edge down to this share of its way, slowly, and holds it there.
  void PullTo(float share) {
    float height = Sheet->Window()->Size().y, top = height - 20;
    Game.Press({187, top});
    // The first 8 units only get the drag going and move nothing. With a height of 600 and a share
    // of 0.7 the finger starts at 580 and ends at 572 - 180 = 392.
    for (float way = 0; way < 1; way += 0.1f) Game.Move({187, top - 8 - way * (1 - share) * height});
    // Lands on the exact spot, which the rounded steps of the loop may miss.
    Game.Move({187, top - 8 - (1 - share) * height});
    // The finger rests before it is lifted, so that the position decides and not a flick.
    Game.Run(0.2f);
  }

  float Tint() const { return ZorvikScreen::Underlay()->Transition()->TransitionValue(); }
  bool IsAllClear() const {
    return !Sheet->IsEnabled() && Tint() == 0 && Menus.Camera->CullingMask == LayerMask::All() && !Menus.IsLocked();
  }

  TestGame Game;
  TestMenus Menus{Game};
  Ref<ZorvikPopupScreen> Sheet;
  int Closed = 0;
};

}  // namespace

TEST_F(ZorvikPopupScreenTest, TheTintFollowsTheFingerAndTwoThirdsDecide) {
  // Just above the sheet's limit of 0.65; the second pull stops just below it.
  PullTo(0.67f);
  EXPECT_NEAR(Sheet->GetNormalizedPos(), 0.67f, 0.01f);
  EXPECT_NEAR(Tint(), 0.67f, 0.01f);
  Game.Release();
  Menus.Settle();
  EXPECT_EQ(Sheet->GetNormalizedPos(), 1);
  EXPECT_EQ(Tint(), 1);

  PullTo(0.63f);
  Game.Release();
  Game.Run(0.1f);
  EXPECT_TRUE(Sheet->IsEnabled() && Menus.IsLocked()) << "it takes its time";
  Menus.Settle();
  EXPECT_TRUE(IsAllClear());
  EXPECT_EQ(Closed, 1);
}

TEST_F(ZorvikPopupScreenTest, ItsListHandsOnTheFingerAtItsTop) {
  auto text = New<SceneObject>("Text", New<RectTransform>());
  PutIntoScene(text, Sheet->Scroller()->Content.Get());
  // Far taller than the sheet, so that the list has something to scroll.
  RectOf(*text).SetSize({300, 3000});
  Game.Frame();
  auto pull = [&](std::initializer_list<float> heights) {
    Game.Press({187, 300});
    for (float height : heights) Game.Move({187, height});
    Game.Run(0.2f);
  };
  pull({290, 200, 100});
  EXPECT_LT(Sheet->GetNormalizedPos(), 0.8f);
  // Above where the finger started: the sheet is back up, and the rest of the movement scrolls the
  // list.
  Game.Move({187, 320});
  EXPECT_EQ(Sheet->GetNormalizedPos(), 1) << "the list has it back";
  Game.Move({187, 420});
  Game.Run(0.2f);
  Game.Release();
  Menus.Settle();
  EXPECT_LT(Sheet->Scroller()->NormalizedPosition(AxisY), 1);

  // The list has been scrolled, so the same pull now moves its content and leaves the sheet alone.
  pull({290, 280});
  EXPECT_EQ(Sheet->GetNormalizedPos(), 1) << "it isn't at its top";
  Game.Release();
  Sheet->ScrollToTop();
  pull({290, 50});
  Game.Release();
  Menus.Settle();
  EXPECT_TRUE(IsAllClear());
}

TEST_F(ZorvikPopupScreenTest, HoweverItIsClosedNothingStaysBehind) {
  // Four steps of 25 and a release without a rest, which makes it a flick.
  auto flick = [&](float direction) {
    Game.Press({187, 600});
    for (int i = 1; i < 5; ++i) Game.Move({187, 600 + direction * 25 * i});
    Game.Release();
  };
  for (int i = 1; i <= 10; ++i) {
    flick(1);
    Menus.Settle();
    EXPECT_EQ(Sheet->GetNormalizedPos(), 1);
    // Rounds take turns: 1 is closed by a tap beside the sheet, 2 by code, 3 by a flick down, 4 by
    // a tap again.
    if (i % 3 == 0) flick(-1);
    if (i % 3 == 1) Game.Tap({187, 780});
    if (i % 3 == 2) Sheet->PlayHideAnimation();
    Menus.Settle();
    EXPECT_TRUE(IsAllClear()) << i;
    EXPECT_EQ(Closed, i);
    Open();
  }
}

TEST_F(ZorvikPopupScreenTest, OneThatEndsOnItsWayLetsGoOfWhoWaitsForIt) {
  Sheet->PlayHideAnimation();
  Menus.Settle();
  // The callback holds the sheet itself, so if it were kept after the sheet's end, the sheet would
  // show up among the survivors.
  Sheet->PlayShowAnimation({}, [sheet = Sheet] { sheet->LinkUnderlay(); });
  Game.Frame();
  ZorvikScreen::UnlockInput();
  std::exchange(Sheet, nullptr)->Owner().Destroy();
  Menus.Settle();
  EXPECT_THAT(Game.Survivors(), testing::IsEmpty());
}

TEST_F(ZorvikPopupScreenTest, ASheetHidesUnderAHeldFinger) {
  // The later release must not start a snap on a sheet that is already being hidden.
  PullTo(0.8f);
  Sheet->PlayHideAnimation();
  Game.Run(0.2f);
  Game.Release();
  Menus.Settle();
  EXPECT_TRUE(IsAllClear());
  Open();
  EXPECT_EQ(Sheet->GetNormalizedPos(), 1);
}

// Somebody else locks the input while a thumb is on it, at rest or pulling. The rest of its way means nothing.
TEST_F(ZorvikPopupScreenTest, ALockTakesTheFingerAwayAndClosesNothing) {
  for (float share : {1.0f, 0.4f}) {
    share < 1 ? PullTo(share) : Game.Press({187, 600});
    ZorvikScreen::LockInput();
    // Goes far enough down to close the sheet, had the lock not taken the finger away.
    for (float height = 300; height > 0; height -= 20) Game.Move({187, height});
    Game.Release();
    Game.Run(0.5f);
    EXPECT_EQ(Sheet->GetNormalizedPos(), 1) << share;
    EXPECT_TRUE(Menus.IsLocked()) << "whoever has locked it unlocks it";
    ZorvikScreen::UnlockInput();
  }
  EXPECT_EQ(Closed, 0);
}

TEST_F(ZorvikPopupScreenTest, TwoFingersThatAreLiftedTogetherDoNotCloseItBehindWhatOneOfThemHasTapped) {
  auto hint = New<SceneObject>("Hint", New<RectTransform>());
  hint->AddComponent<Image>();
  PutIntoScene(hint, &Menus.Canvases->UiCanvas()->GetTransform());
  RectOf(*hint).SetSize({80, 80});
  // A tap on the hint locks the input, as a button that leads to another menu would.
  AddTo(Game, hint->AddComponent<zorvik::UIButton>()->Clicked().Subscribe(&ZorvikScreen::LockInput));

  PullTo(0.4f);
  Game.Press(Vec2(RectOf(*hint).ToWorld(Vec3(0))), 1);
  // Goes straight to the input, so that both fingers are lifted in the same frame.
  The<Input>().Release(0);
  Game.Release(1);
  Game.Run(0.5f);
  EXPECT_EQ(Sheet->GetNormalizedPos(), 1);
  EXPECT_EQ(Closed, 0);
}

TEST_F(ZorvikPopupScreenTest, AnotherFingerClosesItUnderAThumb) {
  Game.Press({187, 660});
  // Moves upwards, so the sheet is held but stays fully open, which a tap beside it needs in order
  // to close it.
  Game.Move({187, 690});
  Game.Press({187, 780}, 1);
  Game.Release(1);
  Game.Run(0.2f);
  EXPECT_LT(Sheet->GetNormalizedPos(), 0.5f) << "it goes at once";
  Menus.Settle();
  EXPECT_TRUE(IsAllClear());
  EXPECT_EQ(Closed, 1);
}

TEST_F(ZorvikPopupScreenTest, StepsBackBehindAnotherOneAndComesForwardWithIt) {
  auto upper = Menus.Bring<ZorvikPopupScreen>("legacy/screens/Sheet");
  float height = Sheet->Window()->Size().y;
  // How far the window is above its front place: 0 in front, 12 when it has stepped back.
  auto place = [&] { return Sheet->Window()->AnchoredPosition().y - height; };
  auto size = [&] { return Sheet->Window()->LocalScale().x; };

  // Unlinked, the tint stays at 1 while the sheets change places.
  Sheet->UnlinkAll();
  Sheet->PlayBackAnimation();
  EXPECT_EQ(place(), 0) << "it doesn't leap";
  upper->SetSnapshotStayEnabledOnClose(true);
  upper->PlayShowAnimation({.FadeInBackplate = false, .TakeSnapshot = false}, [&] {
    The<ZorvikLinkage>().CreateLink(upper, Sheet);
    ZorvikScreen::UnlockInput();
  });
  Menus.Settle();
  EXPECT_EQ(place(), 12);
  EXPECT_FLOAT_EQ(size(), 0.94f);
  EXPECT_FALSE(Sheet->IsInteractable());

  // PullTo works on Sheet, so the upper one takes its name for the pull.
  std::swap(Sheet, upper);
  PullTo(0.7f);
  std::swap(Sheet, upper);
  EXPECT_NEAR(Sheet->BackTransition()->TransitionValue(), 0.7f, 0.01f) << "it follows the finger";
  upper->SetCloseCallback([&] { Sheet->PlayFrontAnimation(); });
  Game.Run(0.2f);
  Game.Move({187, 100});
  Game.Run(0.2f);
  Game.Release();
  Menus.Settle();
  EXPECT_EQ(place(), 0);
  EXPECT_EQ(size(), 1);
  EXPECT_TRUE(Sheet->IsInteractable());
  EXPECT_EQ(Tint(), 1) << "and still covers the town";
  EXPECT_NE(Menus.Camera->CullingMask, LayerMask::All());

  Sheet->PlayBackAnimation();
  Menus.Settle();
  // Hidden from behind: it must go down from its back pose and have its full size again
  // afterwards.
  Sheet->PlayHideAnimation();
  Menus.Settle();
  EXPECT_TRUE(IsAllClear());
  EXPECT_EQ(size(), 1);
}

}  // namespace ui::zorvik
