/*
 * Plays the sliced cube twice and measures its parts in the middle and after the end, to show that
 * a run leaves nothing behind for the next.
 */
#include "game/minigames/match3/views/CubeFx.h"

#include "engine/assets/ObjectReader.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace match3 {

TEST(SlicedCube, SwellsTwistsAndVanishesTheSameWayEachTime) {
  TestGame game;
  The<World>().ActiveScene().Add(ObjectReader("cube.json").ReadOne(ParseJson(R"(
    {"name": "Cube", "Transform": {"Scale": [2, 2, 2]},
     "match3.CubeFx": {"UpperCut": "Upper", "MidCut": "Mid", "LowerCut": "Lower", "Angle": [0, 0, 60],
                       "ParentScaleMultiplier": 1.5, "Lower": {"Delay": 0.5, "Duration": 0.1}, "Vanish": {"Delay": 1}},
     "children": [{"name": "Upper"}, {"name": "Mid"}, {"name": "Lower"}]})")));
  auto cube = The<World>().Find<CubeFx>();
  // Brings an angle to between -180 and 180, so that 300 reads as -60.
  auto degrees = [](const Ref<Transform>& slice) { return std::remainder(slice->LocalAngles().z, 360.0f); };

  for (int round = 0; round < 2; ++round) {
    cube->AnimateCube();
    // In the second round the cube comes from a scale of 0, so this holds only if the animation
    // resets it at once.
    EXPECT_EQ(cube->GetTransform().LocalScale(), Vec3(2));
    game.Run(0.4f);
    // The scale of 2 times the factor of 1.5.
    EXPECT_NEAR(cube->GetTransform().LocalScale().x, 3, 0.01f);
    EXPECT_NEAR(cube->UpperCut->LocalScale().x, 0.5f, 0.01f);
    EXPECT_NEAR(degrees(cube->UpperCut), 60, 0.1f);
    EXPECT_NEAR(degrees(cube->MidCut), -60, 0.1f);
    // The lower slice waits for 0.5 seconds, and only 0.4 have passed.
    EXPECT_NEAR(degrees(cube->LowerCut), 0, 0.1f);
    game.Run(1);
    EXPECT_NEAR(degrees(cube->LowerCut), 60, 0.1f);
    // At 1.4 seconds the vanishing is over, as it runs from 1 to 1.3.
    EXPECT_NEAR(cube->GetTransform().LocalScale().x, 0, 0.01f);
  }
}

}  // namespace match3
