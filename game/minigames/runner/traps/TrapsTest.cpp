/*
 * Tests the traps with a real robot on a real level: each test loads a tower, puts a trap on the
 * road ahead, rides past it and counts the boxes that are left.
 */
#include "engine/scene/World.h"
#include "game/minigames/runner/bonuses/BonusDistributor.h"
#include "game/minigames/runner/test/TestLevel.h"

namespace minigames::runner {

TEST_F(TestLevel, ASawCutsATowerInHalfUnlessThereIsAShield) {
  Load(20);
  // The shield is used up by the first saw, so the second one, just like it, cuts.
  Level->Hero->Bonuses->Distribute(BonusType::Shield);
  Put("runner/saw");
  RidePast();
  EXPECT_EQ(Boxes(), 20);
  Put("runner/saw");
  RidePast();
  EXPECT_THAT(Boxes(), testing::AllOf(testing::Ge(5), testing::Le(15)));
}

TEST_F(TestLevel, APitTakesEverything) {
  Load(5);
  Level->Hero->Bonuses->Distribute(BonusType::Shield);
  // The robot starts aside, in line with the pit, so that its return to the middle can be seen.
  Level->Hero->GetTransform().SetLocalPosition({0.3f, 0, 0});
  Put("runner/pit", 2, 0.3f);
  RidePast();
  EXPECT_EQ(Boxes(), 0);
  EXPECT_EQ(Offset(), 0);
  EXPECT_EQ(The<World>().FindNamed("Indicator")->GetTransform().ChildCount(), 0);
}

TEST_F(TestLevel, ALampHitsOnce) {
  Load(24);
  Put("runner/lamp-post", 2, -0.37f);
  RidePast(2.2f);
  int left = Boxes();
  // The lamp must have hit, or the second ride would prove nothing.
  EXPECT_LT(left, 24);
  // There and back, and there again.
  Load(24 - left);
  Level->Hero->Follower->PutOn(Level->Road->Path, {}, LevelRoad::StartDistance);
  RidePast();
  EXPECT_EQ(Boxes(), 24);
}

// A button, how far the robot rides beside its middle, and whether a pink gate opens.
struct Gate : TestLevel, testing::WithParamInterface<std::tuple<const char*, float, bool>> {};

// Any lost box means that the gate was shut, so a full tower of 20 has to go with the expected
// opening.
TEST_P(Gate, OpensToItsOwnButtonAlone) {
  auto [button, aside, opens] = GetParam();
  Load(20);
  // A gate knows the buttons of its own piece of the road.
  auto piece = New<SceneObject>("Piece");
  PutIntoScene(piece);
  // Both need their parent before the ride, because a gate looks for its buttons only once, when
  // it starts.
  for (auto& thing : {Put(button, 1.5f, aside), Put("minigames/runner/GatePink", 4.5f)}) {
    thing->GetTransform().SetParent(&piece->GetTransform());
  }
  RidePast(6);
  EXPECT_EQ(Boxes() == 20, opens);
}

INSTANTIATE_TEST_SUITE_P(Buttons, Gate,
                         testing::Values(std::tuple("runner/button-pink", 0, true),
                                         std::tuple("runner/button-pink", 0.4f, true),
                                         std::tuple("runner/button-blue", 0, false)));

}  // namespace minigames::runner
