/*
 * Runs the initial scene once for each of three answers that a town may give to a start, and
 * checks where the player ends up: on the board of the right level, or out of it again. The town's
 * hooks are lambdas that count their calls.
 */
#include "game/minigames/match3earlier/root/InitScene.h"

#include <gmock/gmock.h>

#include "engine/assets/SceneLoader.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/minigames/match3/data/SaveSystem.h"
#include "game/minigames/match3earlier/GlobalCtx.h"
#include "game/minigames/match3earlier/root/EntryPoint.h"

namespace minigames::match3earlier {

TEST(EarlierMatch3InitScene, OpensTheBoardOfTheLevelThatTheTownHasStartedOrGoesBack) {
  using enum frame::LevelStart;
  for (auto start : {Started, Refused, NoEnergy}) {
    int loaded = 0, left = 0, told = 0;
    TestGame game;
    auto& town = The<GlobalCtx>();
    town.StartNewLvl = [&](std::function<void(std::optional<int>)> begin) {
      // Only a town that starts the level calls back. It says 5, counting from 1, so the progress
      // holds 4 and the player reads 5.
      if (start == Started) begin(5);
      return Task<frame::LevelStart>::Done(start);
    };
    town.GameLoaded = [&] { ++loaded; };
    town.TellOfFailure = [&] {
      ++told;
      return Task<>::Done();
    };
    // The other scene destroys `InitScene`, which must not report a loaded game then.
    town.Exit = [&] {
      ++left;
      The<SceneLoader>().Load("Empty");
    };
    The<SceneLoader>().Load("Minigames/QMatch3/Scenes/InitialScene");
    game.Run(0.5f);
    bool isStarted = start == Started;
    EXPECT_EQ(std::pair(loaded, left), std::pair(int(isStarted), int(!isStarted)));
    EXPECT_EQ(told, int(start == Refused));
    EXPECT_EQ(bool(The<World>().Find<EntryPoint>()), isStarted);
    if (!isStarted) continue;
    auto& progress = The<match3::SaveSystem>().Progress();
    EXPECT_EQ(std::pair(progress.LevelData.Number, progress.LevelData.FakeNumber), std::pair(4, 5));
    EXPECT_EQ(The<World>().Find<EntryPoint>()->LevelNumber->CurrentLevel->GetText(), "Level 5");
  }
}

}  // namespace minigames::match3earlier
