/*
 * Tests a container directly by its controls and through the screen that wraps it, with a
 * simulated finger pulling it down. The fixture writes states and closings into one string as they
 * arrive, so a comparison checks their order too, and `TakeTold` empties it for the next step.
 */
#include "game/ui/zorvik/screens/container/ScreenContainer.h"

#include "engine/canvas/Graphic.h"
#include "game/content/TemplateContent.h"
#include "game/ui/quor/popup/UiPopupView.h"
#include "game/ui/zorvik/screens/container/ZorvikContainerScreen.h"
#include "game/ui/zorvik/screens/snapshot/ZorvikUnderlayImage.h"
#include "game/ui/zorvik/screens/test/TestMenus.h"

namespace ui::zorvik {

namespace {

struct ScreenContainerTest : testing::Test {
  ScreenContainerTest() {
    Screen = Menus.Bring<ZorvikContainerScreen>("legacy/screens/Container");
    auto view = Screen->Owner().GetComponent<quor::UiPopupView>();
    Container = AddTo(Game, New<ScreenContainer>(content::AsInstanceContent(view)));
    Controls = Container->Controls();
    Screen->Init(Controls);
    // Skips the state that is there on subscribing, so that only changes are written down.
    AddTo(Game, Controls->State->Skip(1).Subscribe([this](auto state) { Told += std::string(NameOf(state)) + " "; }));
    AddTo(Game, Controls->Close->Subscribe([this] { Told += "close "; }));
  }
  std::string TakeTold() { return std::exchange(Told, ""); }
  // From its upper edge, to this height.
  void PullTo(float height) {
    float top = Container->Controls()->HideToShow->Value() * 680;
    Game.Press({187, top - 20});
    // Ten steps. The limit lies above 1 so that rounding in the repeated 0.1 can't drop the last
    // one. From an edge at 680 to a height of 400, the finger goes from 660 to 380, 28 at a time.
    for (float way = 0.1f; way < 1.05f; way += 0.1f) Game.Move({187, top - 20 + way * (height - top)});
    Game.Run(0.2f);
    Game.Release();
  }

  TestGame Game;
  TestMenus Menus{Game};
  Ref<ZorvikContainerScreen> Screen;
  Ref<ScreenContainer> Container;
  Ref<ContainerControls> Controls;
  std::string Told;
};

}  // namespace

TEST_F(ScreenContainerTest, IsLedByItsControlsAndPulledDownByTheFinger) {
  EXPECT_FALSE(Controls->Enabled->Value() || Screen->IsEnabled());
  EXPECT_EQ(Controls->HideToShow->Value(), 0);

  Controls->Enabled->Set(true);
  Controls->Show->Execute([this] { Told += "arrived "; });
  Game.Run(0.5f);
  EXPECT_EQ(TakeTold(), "Show Shown arrived ");
  Controls->Show->Execute([this] { Told += "is there "; });
  // No frame has run since the call: a container that is there calls back within `Execute`.
  EXPECT_EQ(TakeTold(), "Show Shown is there ");

  // 520 of 680 is about 0.76, from where it returns. The pull to 400, about 0.59, is far enough to
  // close it.
  PullTo(520);
  Game.Run(0.5f);
  EXPECT_EQ(TakeTold(), "") << "it has gone back";
  PullTo(400);
  // One frame is enough for the closing to be told, but not for the rest of the way, so `Hidden`
  // is still missing.
  Game.Frame();
  EXPECT_EQ(TakeTold(), "Hide close ");
  Game.Run(0.5f);
  EXPECT_EQ(TakeTold(), "Hidden ");

  Controls->Show->Execute({});
  Game.Run(0.5f);
  TakeTold();
  PullTo(-40);
  Game.Frame();
  EXPECT_EQ(TakeTold(), "Hide close Hidden ") << "the finger has taken it all the way";
}

TEST_F(ScreenContainerTest, ComesAndGoesLikeAnyScreenAndTakesTheTintAlong) {
  auto tint = [] { return ZorvikScreen::Underlay()->Transition()->TransitionValue(); };
  Screen->PlayShowAnimation({}, [this] {
    ZorvikScreen::UnlockInput();
    Screen->LinkUnderlay();
  });
  Menus.Settle();
  EXPECT_TRUE(Screen->IsEnabled());
  EXPECT_EQ(tint(), 1);

  // The screen is hidden from within `Close`, when the state is already `Hide`. `MoveOut`
  // therefore waits for `Hidden` and doesn't execute `Hide` itself, which would add a second
  // `Hide` to the string.
  AddTo(Game, Controls->Close->Subscribe([this] {
    Screen->PlayHideAnimation({}, [this] {
      ZorvikScreen::UnlockInput();
      Told += "gone ";
    });
  }));
  PullTo(300);
  Menus.Settle();
  EXPECT_EQ(TakeTold(), "Show Shown Hide close Hidden gone ") << "it isn't hidden twice";
  EXPECT_FALSE(Screen->IsEnabled());
  EXPECT_EQ(tint(), 0);
}

// Shows the screen again one frame after it began to leave, once pulled by the finger and once
// hidden by call. Whoever waited for it to go must be told exactly once, and must not switch it
// off after its return.
TEST_F(ScreenContainerTest, OneThatComesBackBeforeItIsGoneStays) {
  int gone = 0;
  auto show = [] { return &ZorvikScreen::UnlockInput; };
  auto hide = [&] {
    Screen->PlayHideAnimation({}, [&] {
      ZorvikScreen::UnlockInput();
      ++gone;
    });
  };
  AddTo(Game, Controls->Close->Subscribe(hide));
  Screen->PlayShowAnimation({}, show());
  for (bool isPulled : {true, false}) {
    Menus.Settle();
    // Reset in each round, so that the 1 expected below belongs to this round alone.
    gone = 0;
    isPulled ? PullTo(300) : hide();
    Game.Frame();
    Screen->PlayShowAnimation({}, show());
    Menus.Settle();
    EXPECT_EQ(gone, 1) << isPulled;
    EXPECT_TRUE(Controls->Enabled->Value() && Controls->HideToShow->Value() == 1) << isPulled;
  }
  hide();
  Menus.Settle();
  // Not reset after the loop: the 1 of its last round and this hide make 2.
  EXPECT_EQ(gone, 2);
  EXPECT_FALSE(Screen->IsEnabled());
}

// Looks at whether the tint's object is active, not at its value, after a hide by call and then
// after a pull. The second round also shows that the tint comes back after the first.
TEST_F(ScreenContainerTest, NoTintIsLeftHoweverItIsClosed) {
  auto hide = [this] { Screen->PlayHideAnimation({}, &ZorvikScreen::UnlockInput); };
  AddTo(Game, Controls->Close->Subscribe(hide));
  auto& tint = ZorvikScreen::Underlay()->TintImage()->Owner();
  for (bool isPulled : {false, true}) {
    Screen->PlayShowAnimation({}, [this] {
      ZorvikScreen::UnlockInput();
      Screen->LinkUnderlay();
    });
    Menus.Settle();
    EXPECT_TRUE(tint.IsActive());
    isPulled ? PullTo(300) : hide();
    Menus.Settle();
    EXPECT_FALSE(tint.IsActive()) << isPulled;
  }
}

}  // namespace ui::zorvik
