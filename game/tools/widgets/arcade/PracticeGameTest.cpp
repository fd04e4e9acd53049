#include "engine/assets/SceneLoader.h"
#include "engine/scene/World.h"
#include "engine/test/Ear.h"
#include "engine/test/TestGame.h"

namespace tools::widgets {

TEST(PracticeGame, NothingMovesOrIsHeardWhileThePlayerIsAskedAndThenAllGoesOn) {
  TestGame game;
  Ear ear(game);
  The<SceneLoader>().Load("widgets/PracticeGame");
  game.Run(1);
  auto height = [] { return The<World>().FindNamed("Machine")->GetTransform().LocalPosition().y; };
  auto moves = [&] {
    float before = height();
    bool isHeard = ear.Listen(0.5f).Peak() > 0.01f;
    EXPECT_EQ(isHeard, height() != before);
    return isHeard;
  };
  EXPECT_TRUE(moves());
  game.Tap({339, 776});
  game.Run(1);
  EXPECT_FALSE(moves());
  The<SceneLoader>().Load("widgets/ArcadeGame");
  game.Run(0.5f);
  EXPECT_EQ(The<Clock>().TimeScale(), 1) << "Whoever leaves in a pause finds the time going";
}

}  // namespace tools::widgets
