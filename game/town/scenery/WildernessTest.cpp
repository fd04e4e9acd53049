/*
 * Moves one clearing over a grid of two by three spots and checks which pieces of scenery are
 * inactive after a frame.
 */
#include "game/town/scenery/Wilderness.h"

#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "game/town/scenery/Clearing.h"

namespace town::scenery {

TEST(Wilderness, GivesWayToAClearingAndGrowsBackBehindIt) {
  TestGame game;
  auto land = New<SceneObject>(), district = New<SceneObject>();
  auto wilderness = land->AddComponent<Wilderness>();
  wilderness->Templates = {New<SceneObject>("Wood")};
  wilderness->From = {-2, 0};
  wilderness->To = {-1, 2};
  district->AddComponent<Clearing>();
  PutIntoScene(land);
  PutIntoScene(district);
  // The frame has to run after the move, as the late update does the hiding.
  auto clearedFrom = [&](Vec3 place) {
    district->GetTransform().SetPosition(place);
    game.Frame();
    std::vector<Vec3> cleared;
    for (int i = 0; i < land->GetTransform().ChildCount(); ++i) {
      auto& wood = land->GetTransform().Child(i);
      if (!wood.Owner().IsActive()) cleared.push_back(wood.Position());
    }
    return cleared;
  };

  EXPECT_EQ(clearedFrom({-36, 0, 72}), std::vector{Vec3(-36, 0, 72)});
  EXPECT_EQ(clearedFrom({-72, 0, 36}), std::vector{Vec3(-72, 0, 36)});
  // x 0 gives column 0, one past the last column, -1.
  EXPECT_TRUE(clearedFrom({0, 0, 36}).empty()) << "beside it";
  district->SetActive(false);
  // This place is spot (-1, 0), inside the grid, so the result is empty just because the clearing
  // is inactive.
  EXPECT_TRUE(clearedFrom({-36, 0, 0}).empty());
}

}  // namespace town::scenery
