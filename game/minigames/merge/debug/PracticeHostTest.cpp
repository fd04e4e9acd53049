/*
 * Loads the practice scene in a test game and leaves it again, which must free all that it made.
 */
#include "game/minigames/merge/debug/PracticeHost.h"

#include "engine/assets/SceneLoader.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/minigames/merge/display/GridDisplayView.h"

namespace minigames::merge {

TEST(MergePracticeHost, OpensABoardThatOneCanPlay) {
  TestGame game;
  The<SceneLoader>().Load("Merge");
  game.Run(0.5f);
  auto view = The<World>().Find<GridDisplayView>();
  ASSERT_TRUE(view);
  EXPECT_GT(view->Items->ChildCount(), 30);
  The<SceneLoader>().Load("Empty");
  game.Run(0.5f);
  // This reference would itself keep the view among the survivors.
  view = nullptr;
  EXPECT_THAT(game.Survivors(), testing::IsEmpty());
}

}  // namespace minigames::merge
