/*
 * Starts the practice scene with an ordinary and a test level, and recognizes each by the size of
 * its board.
 */
#include "game/minigames/match3earlier/debug/PracticeHost.h"

#include <gmock/gmock.h>

#include "engine/assets/SceneLoader.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/minigames/match3earlier/root/EntryPoint.h"

namespace minigames::match3earlier {

TEST(EarlierMatch3PracticeHost, PlaysTheLevelThatIsAskedFor) {
  for (auto [level, size] : {std::pair("1", IntVec2(6, 6)), std::pair("t2", IntVec2(8, 5))}) {
    TestGame game;
    setenv("TOWN_LEVEL", level, true);
    The<SceneLoader>().Load("QMatch3");
    game.Run(0.5f);
    // Cleared here too, so that the next round and other tests start without it.
    unsetenv("TOWN_LEVEL");
    EXPECT_EQ(The<World>().Find<EntryPoint>()->RunningLevel()->Parts().Board->Size(), size);
  }
}

}  // namespace minigames::match3earlier
