/*
 * Tests which lanes are joined and where spawn points fall, on straight lanes whose lengths are
 * easy to reckon with. Each check builds new roads over the same lanes, so links left by an
 * earlier refresh are put to the test as well.
 */
#include "game/town/population/roads/VehicleRoadsLogic.h"

#include <gmock/gmock.h>

#include "game/town/population/roads/test/TestLanes.h"

namespace town::population {

namespace {

Ref<VehicleRoadsLogic> RoadsOf(std::vector<Ref<ISplinePath>> lanes, VehiclesSpawnConfig config) {
  auto roads = New<VehicleRoadsLogic>({config, [lanes] { return lanes; }});
  roads->Refresh();
  return roads;
}

}  // namespace

TEST(VehicleRoads, AnEndIsJoinedToAStartThatIsNearAndInTheSameSquare) {
  TestGame game;
  struct Case {
    Vec3 End, Start;
    bool IsJoined;
  };
  // The first pair is 0.3 apart. The second is 0.4 apart, near enough, but in two squares. The
  // third differs by 0.6 in height, more than the 0.5 allowed.
  for (auto [end, start, isJoined] : {Case{{10, 0, 0}, {10.3f, 0, 0}, true},
                                      {{10.3f, 0, 0}, {10.7f, 0, 0}, false},
                                      {{10, 0, 0}, {10, 0.6f, 0}, false}}) {
    Ref<ISplinePath> first = StraightLane(game, {0, 0, 0}, end), second = StraightLane(game, start, {20, 0, 0});
    RoadsOf({first, second}, {});
    EXPECT_EQ(first->Next() == second, isJoined);
    EXPECT_EQ(second->Prev() == first, isJoined);
    EXPECT_FALSE(first->Prev() || second->Next());

    // Refreshed alone, the first lane must lose the link it got above.
    RoadsOf({first}, {});
    EXPECT_FALSE(first->Next());
  }

  // Its end is only 0.2 from its own start, which must not join it to itself.
  Ref<ISplinePath> stub = StraightLane(game, {0, 0, 0}, {0.2f, 0, 0});
  RoadsOf({stub}, {});
  EXPECT_FALSE(stub->Next());
}

TEST(VehicleRoads, SpawnPointsLieInTheMiddlesOfEqualSectionsUnlessForbidden) {
  using testing::FloatNear;
  using testing::UnorderedElementsAre;
  TestGame game;
  auto lane = StraightLane(game, {0, 0, 0}, {10, 0, 0});
  auto positions = [&](float spacing) {
    std::vector<float> found;
    // The lane is passed twice, yet its points must come once.
    auto roads = RoadsOf({lane, lane}, {.GeneratedPointsSpacing = spacing});
    for (auto& point : roads->GeneratedSpawnPoints()) found.push_back(point.PathPosition);
    return found;
  };
  EXPECT_THAT(positions(3),
              UnorderedElementsAre(FloatNear(1.667f, 0.01f), FloatNear(5, 0.01f), FloatNear(8.333f, 0.01f)));
  EXPECT_THAT(positions(12), testing::IsEmpty());

  lane->ForbiddenColliders = {game.Blank<BoxCollider>()};
  lane->ForbiddenColliders[0]->GetTransform().SetPosition({5, 0, 0});
  // The box takes the point at 5 away without moving the others.
  EXPECT_THAT(positions(3), UnorderedElementsAre(FloatNear(1.667f, 0.01f), FloatNear(8.333f, 0.01f)));
}

}  // namespace town::population
