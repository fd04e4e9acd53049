/*
 * Plays the screens as a player would, by taps at fixed points and by actions, and looks at
 * labels, pixels, the pause and the count of confirmed leavings. Each test calls `Open` before it
 * touches the screens, but after setting up the pages or the graphics context that it needs;
 * `Open` routes the two shared buttons and lets half a second pass.
 */
#include "game/minigames/frame/screens/GameScreens.h"

#include "engine/canvas/Canvases.h"
#include "engine/draw/BlurSource.h"
#include "engine/draw/Camera.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localization.h"

namespace minigames::frame {

using namespace SharedWidgetId;

namespace {

struct MiniGameScreens : testing::Test {
  MiniGameScreens() {
    Localization::Init();
    Localization::SetTable("widgets_", "WidgetsLocalizationStringTable");
    auto eye = New<SceneObject>("Eye");
    eye->SetTag("MainCamera");
    Eye = eye->AddComponent<Camera>();
    Eye->Background = {0, 0, 0, 1};
    The<World>().ActiveScene().Add(eye);
  }

  void Open(UiCoreEntity::Features features = {}) {
    Screens = AddTo(Game, New<GameScreens>({.Camera = Eye,
                                            .Actions = Actions,
                                            .IsPlaying = [this] { return IsPlaying; },
                                            .HelpFolder = "widgets/arcade/help",
                                            .HelpPages = Pages,
                                            .ShowLastHelpPage = ShowLast,
                                            .Features = features}));
    AddTo(Game, Actions->QuitConfirm->Subscribe([this] { ++Left; }));
    Screens->Route({.WidgetsIds = {HelpButton, QuitButton}});
    Game.Run(0.5f);
  }

  // The button at the lower end of the card.
  void TapContinue() {
    Game.Tap({187, 200});
    Game.Run(0.5f);
  }
  // Whether a player can read it.
  bool Reads(std::string_view text) {
    for (auto& label : The<World>().FindAll<Text>()) {
      // The middle of the label decides: one at 400 across may be active but is out of sight, and
      // doesn't count.
      Vec2 middle = (label->GetTransform().ToWorld(Vec3(RectOf(*label).GetRect().Center(), 0)));
      bool isOnScreen = middle.x > 60 && middle.x < 315 && middle.y > 0 && middle.y < 812;
      if (label->Owner().IsActiveInScene() && isOnScreen && label->ShownText() == text) return true;
    }
    return false;
  }

  TestGame Game;
  Ref<Camera> Eye;
  Ref<CommonGameActions> Actions = AddTo(Game, New<CommonGameActions>());
  Ref<Collection<std::string>> Pages = New<Collection<std::string>>();
  Ref<Property<bool>> ShowLast = New<Property<bool>>();
  Ref<GameScreens> Screens;
  // Read at each question, so a test may change it after `Open`.
  bool IsPlaying = true;
  int Left = 0;
};

}  // namespace

TEST_F(MiniGameScreens, TheHelpIsPagedThroughWhileTheGameStandsStill) {
  for (auto page : {"Tap", "Goal"}) Pages->Add(page);
  Open();
  Game.Tap({36, 776});
  Game.Run(0.5f);
  EXPECT_TRUE(Actions->Pause->Value());
  EXPECT_TRUE(Reads("Ready, steady…"));
  EXPECT_EQ(Eye->Owner().GetComponent<BlurSource>()->MaximumUpdateRate, 0) << "nothing moves behind it";
  // With two pages, the first tap turns to the last one and the second tap closes the help.
  TapContinue();
  EXPECT_TRUE(Reads("To the flag"));
  EXPECT_TRUE(Reads("Let’s play"));
  TapContinue();
  EXPECT_FALSE(Actions->Pause->Value());
  EXPECT_FALSE(Screens->Shows(Onboard));

  // Opens the help at its second page without a tap, and is used up by that.
  ShowLast->Set(true);
  Actions->Help->Execute();
  Game.Run(0.5f);
  EXPECT_TRUE(Reads("To the flag"));
  EXPECT_FALSE(ShowLast->Value());
}

TEST_F(MiniGameScreens, AsksBeforeLeavingWhatIsBeingPlayed) {
  Open();
  Game.Tap({339, 776});
  Game.Run(0.5f);
  EXPECT_TRUE(Screens->Shows(QuitDialogue));
  EXPECT_TRUE(Actions->Pause->Value());
  // A second tap while the card leaves must not lead back any further.
  Actions->QuitCancel->Execute();
  Actions->QuitCancel->Execute();
  Game.Run(0.5f);
  EXPECT_TRUE(Screens->Shows(HelpButton));
  EXPECT_FALSE(Actions->Pause->Value());
  EXPECT_EQ(Left, 0);

  // With nothing to lose there is no card: the tap leads straight to `QuitConfirm`, without time
  // for a movement.
  IsPlaying = false;
  Game.Tap({339, 776});
  EXPECT_EQ(Left, 1);
  EXPECT_FALSE(Screens->Shows(QuitDialogue));
}

TEST_F(MiniGameScreens, WhatIsFrozenStaysWhereItWasInAnyWindow) {
  auto graphics = GraphicsContext::Headless({94, 203});
  Open({.Blur = false});
  // In the white of the button for the help, and in the game beside it.
  auto brightness = [&](Vec2 point) {
    Game.Frame();
    Picture picture = graphics->ReadPicture();
    // Both axes are scaled by the height, 203 of 812, so 776 becomes 194. The points therefore
    // stay the same when the window only gets wider.
    IntVec2 pixel(point / 812.0f * float(picture.Size.y));
    return int(picture.At(pixel.x, pixel.y).y);
  };
  Vec2 button{22, 776}, game{90, 700};
  EXPECT_GT(brightness(button), 200);
  // The buttons are switched off by this and seen only in the picture, so the white shows that it
  // lies where they were.
  Screens->Route({.WidgetsIds = {QuitDialogue}, .Layer = 1, .SnapshotMode = StateSnapshotMode::All});
  Game.Run(0.5f);
  EXPECT_GT(brightness(button), 200);
  EXPECT_LT(brightness(game), 50);

  // More than twice as wide at the same height: a picture stretched along with it would move the
  // button away from its point.
  The<Screen>().SetSize({203, 203});
  Game.Frame();
  EXPECT_GT(brightness(button), 200);
  EXPECT_LT(brightness(game), 50);
  Screens->Undo();
  Game.Run(0.5f);
  EXPECT_GT(brightness(button), 200);
}

TEST_F(MiniGameScreens, LeaveNothingBehind) {
  Open({.Sky = true});
  Actions->Help->Execute();
  // Disposal comes sooner than the half second that the other tests wait after opening the help.
  Game.Run(0.1f);
  Screens->Dispose();
  for (auto& canvas : The<World>().FindAll<Canvas>()) canvas->Owner().Destroy();
  // The fixture's own reference would keep the screens among the survivors.
  std::exchange(Screens, nullptr);
  Game.Frame();
  EXPECT_THAT(Game.Survivors(), testing::IsEmpty());
}

}  // namespace minigames::frame
