/*
 * Plays the runner in its real scene through touches, and checks the start, the steering, the
 * shaking camera, the ending and the cleanup. Each test gets a freshly loaded scene from the
 * fixture and then drives time itself, as nothing moves on between calls to the game. Where riding
 * would take too long, tests reach into the level to speed up the robot, move it along the road or
 * spawn boxes.
 */
#include "game/minigames/runner/GameEntity.h"

#include "engine/assets/SceneLoader.h"
#include "engine/draw/Camera.h"
#include "engine/files/Preferences.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "engine/test/TestGame.h"
#include "game/minigames/frame/ending/FailScreen.h"
#include "game/minigames/frame/ending/WinScreen.h"
#include "game/minigames/frame/visit/CommonGameActions.h"
#include "game/minigames/frame/widgets/HintWidget.h"
#include "game/minigames/runner/EntryPoint.h"
#include "game/minigames/runner/backpack/BoxPicker.h"
#include "game/minigames/runner/backpack/DetachBox.h"
#include "game/minigames/runner/backpack/MovementBox.h"
#include "game/minigames/runner/backpack/SpawnBox.h"
#include "game/minigames/runner/finish/Finish.h"
#include "game/minigames/runner/hero/Follower.h"
#include "game/minigames/runner/hero/HeroTag.h"
#include "game/minigames/runner/levels/LevelDescription.h"
#include "game/minigames/runner/levels/LevelRoad.h"

namespace minigames::runner {

namespace {

struct Runner : testing::Test {
  Runner() {
    // This is the help key that GameEntity gives to the shell. It is set before the scene loads,
    // so that the help doesn't open over the level and take the touches.
    The<Preferences>().Set("MunchetGameOnboardings", 1);
    The<SceneLoader>().Load("Minigames/QMunchet/Scenes/InitialScene");
    Game.Run(1);
  }
  bool IsRiding() { return The<World>().Find<Follower>()->IsMoving(); }

  TestGame Game;
};

}  // namespace

TEST_F(Runner, TheFirstTouchBeginsTheRunAndALostLevelIsThereAgain) {
  Game.Run(0.5f);
  EXPECT_FALSE(IsRiding());
  constexpr Vec2 Help(36, 776);
  // The press starts on the button and slides to a point on the scene. The same point begins the
  // run below, when a new touch starts there.
  Game.Press(Help);
  Game.Move({250, 150});
  Game.Release();
  EXPECT_FALSE(IsRiding()) << "Slipping off a button begins nothing";
  Game.Press({250, 150});
  EXPECT_TRUE(IsRiding());
  auto level = The<World>().Find<LevelDescription>();
  // Past all meals.
  The<World>().Find<Follower>()->SetVelocity(60);
  // Six seconds at a speed of 60 are enough to reach the end of the road without the boxes to win.
  Game.Run(6);
  Game.Release();
  EXPECT_TRUE(The<World>().Find<frame::FailScreen>()->Elements->IsActiveInScene());
  auto reason = The<World>().Find<frame::HintWidgetView>();
  // The plate has scale 1 while it shows a reason and 0 while it is hidden. The new level empties
  // the hint, which the last line checks.
  EXPECT_EQ(reason->Plate->LocalScale().x, 1);
  // "Try again".
  Game.Tap({150, 297});
  Game.Run(1);
  EXPECT_EQ(reason->Plate->LocalScale().x, 0);
}

TEST_F(Runner, AThumbThatRestsOnAButtonLeavesTheRobotToAnotherFinger) {
  Game.Press({36, 776});
  // The second argument is the finger. Finger 0 is still on the button, so the start and the
  // steering must both come from finger 1.
  Game.Press({360, 150}, 1);
  EXPECT_TRUE(IsRiding());
  Game.Run(0.5f);
  EXPECT_GT(The<World>().Find<LevelDescription>()->Hero->GetTransform().LocalPosition().x, 0.5f);
}

TEST_F(Runner, AFingerOnAMealAtTheEdgeOfTheRoadGetsIt) {
  constexpr float Reach = 0.3f;
  Game.Press({187, 150});
  auto& level = *The<World>().Find<LevelDescription>();
  for (float offset : {-0.7f, 0.7f}) {
    // The meal's place is taken beside the robot as it is now, and turned into a screen position
    // for the finger. For an offset of 0.7 the robot must end up between 0.4 and 1.0.
    Vec3 meal = level.Road->PlaceAt(level.Hero->Follower->DistanceTravelled(), offset);
    Game.Move({Camera::Main()->WorldToScreen(meal).x, 150});
    Game.Run(0.6f);
    EXPECT_NEAR(level.Hero->GetTransform().LocalPosition().x, offset, Reach);
  }
}

TEST_F(Runner, HitsInQuickSuccessionLeaveTheCameraWhereItWas) {
  auto& hero = *The<World>().Find<LevelDescription>()->Hero;
  auto camera = The<World>().Find<EntryPoint>()->CameraMount;
  Vec3 place = camera->LocalPosition();
  for (int i = 0; i < 4; ++i) hero.SpawnBox->Spawn(hero.GetTransform().Position());
  Game.Run(0.5f);
  for (int i = 0; i < 4; ++i) {
    // The top box goes each time, so every detach is a hit of its own. They come 0.1 seconds apart
    // while a shake lasts 0.35, so each begins during the last.
    hero.BoxPicker->GetLastBox()->Owner().GetComponent<DetachBox>()->Detach();
    Game.Run(0.1f);
  }
  // The camera must be seen to move first, or the check after it would pass without any shake.
  EXPECT_GT(glm::distance(camera->LocalPosition(), place), 0.001f);
  Game.Run(1);
  EXPECT_LT(glm::distance(camera->LocalPosition(), place), 1e-5f);
}

TEST_F(Runner, WhoLeavesTheFeastHearsNoFanfareOverTheCard) {
  Game.Tap({187, 150});
  auto level = The<World>().Find<LevelDescription>();
  auto& hero = *level->Hero;
  for (int i = 0; i < BoxPicker::BoxesCountToWin; ++i) hero.SpawnBox->Spawn(hero.GetTransform().Position());
  Game.Run(0.5f);
  auto& road = level->Road->Path;
  // This is one unit more than a piece's length before the end of the road, so the finish is near
  // but not yet over.
  hero.Follower->PutOn(road, {}, road->Length() - LevelPiece::Length - 1);
  Game.Run(1);
  // It stays empty if the finish never reports, and an empty optional doesn't equal false. So the
  // last check also proves that the feast went on to its end after the card was up.
  std::optional<bool> hasFanfare;
  AddTo(Game, level->Finish->TotallyFinished().Subscribe(
                  [&] { hasFanfare = The<Sounds>().IsPlaying("event:/MiniGames/Runner/Win"); }));
  Game.Tap({339, 776});
  Game.Run(0.5f);
  EXPECT_TRUE(The<World>().Find<frame::WinScreen>()->Elements->IsActiveInScene());
  Game.Run(10);
  EXPECT_EQ(hasFanfare, false);
}

TEST_F(Runner, LeavingItLeavesNothing) {
  Game.Tap({250, 150});
  Game.Run(6);
  The<SceneLoader>().Load("Empty");
  Game.Run(1);
  // Whatever still lives after the change to an empty scene was kept by something that outlasted
  // the game.
  EXPECT_THAT(Game.Survivors(), testing::IsEmpty());
}

}  // namespace minigames::runner
