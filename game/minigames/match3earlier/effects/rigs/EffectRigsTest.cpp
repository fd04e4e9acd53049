/*
 * Raises each flag of every rig in the gallery twice, the second time 0.7 seconds into the first
 * run, and then expects the pieces to be opaque again.
 */
#include "engine/assets/SceneLoader.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/minigames/match3earlier/effects/rigs/RainbowRig.h"

namespace minigames::match3earlier {

TEST(EarlierMatch3Rigs, AllPlayTwiceAndPutBackWhatTheyHaveDestroyed) {
  TestGame game;
  The<SceneLoader>().Load("widgets/MatchEffects");
  game.Frame();
  auto rigs = The<World>().FindAll<EffectRig>(World::Including::Inactive);
  EXPECT_EQ(rigs.size(), 10u);
  for (auto& rig : rigs) {
    rig->Owner().SetActive(true);
    for (int flag = 0; flag < int(rig->Flags().size()); ++flag) {
      rig->Raise(flag);
      game.Run(0.7f);
      rig->Raise(flag);
      // These are 5 seconds, longer than the latest reset of the rainbow rig, at 4.3.
      for (int frame = 0; frame < 100; ++frame) game.Frame(0.05f);
    }
  }
  for (auto& piece : The<World>().FindAll<GamePiece>()) EXPECT_EQ(piece->Picture->Color.A, 1) << piece->Owner().Name();
}

}  // namespace minigames::match3earlier
