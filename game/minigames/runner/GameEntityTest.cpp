#include "game/minigames/runner/GameEntity.h"

#include "engine/assets/SceneLoader.h"
#include "engine/files/Preferences.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/minigames/frame/visit/CommonGameActions.h"
#include "game/minigames/runner/EntryPoint.h"
#include "game/minigames/runner/backpack/BoxPicker.h"
#include "game/minigames/runner/hero/Follower.h"
#include "game/minigames/runner/levels/LevelDescription.h"
#include "game/minigames/runner/levels/LevelRoad.h"

namespace minigames::runner {

namespace {

struct Runner : testing::Test {
  Runner() {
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
  Game.Press({250, 150});
  EXPECT_TRUE(IsRiding());
  auto level = The<World>().Find<LevelDescription>();
  // Past all meals.
  The<World>().Find<Follower>()->SetVelocity(60);
  Game.Run(5);
  Game.Release();
  EXPECT_TRUE(The<World>().FindNamed("FailScreen")->IsActiveInScene());
}

TEST_F(Runner, LeavingItLeavesNothing) {
  Game.Tap({250, 150});
  Game.Run(6);
  The<SceneLoader>().Load("Empty");
  Game.Run(1);
  EXPECT_THAT(Game.Survivors(), testing::IsEmpty());
}

}  // namespace minigames::runner
