/*
 * Loads the "Demo" scene and checks that its region views and building spots match the region
 * constants.
 */
#include "engine/assets/SceneLoader.h"
#include "engine/test/Await.h"
#include "game/legacy/regions/RegionView.h"
#include "game/legacy/regions/RegionsConstants.h"
#include "game/legacy/regions/SpotsController.h"

namespace legacy {

TEST(Ground, HasALookForEachRegionAndTheirSpots) {
  using namespace RegionsConstants;
  TestGame game;
  Await(game, The<SceneLoader>().Load("Demo"));

  std::set<std::string> looks;
  // Inactive views count too, so a look that is switched off in the scene isn't reported as
  // lacking.
  for (auto& view : The<World>().FindAll<RegionView>(World::Including::Inactive)) looks.insert(view->Name());
  std::set<std::string> expected{AirportWithNorth, AirportWithoutNorth, Railway};
  expected.insert(OrderedSupportedRegions.begin(), OrderedSupportedRegions.end());
  EXPECT_EQ(looks, expected);

  std::map<std::string, std::map<int, int>> counts;
  // Counts spots by region and then by size; a pair that never occurs reads as 0 and fails the
  // comparison.
  for (auto& [name, spot] : SpotsController::Instance()->Spots()) ++counts[spot->Region()][spot->Size()];
  for (auto& region : OrderedSupportedRegions) {
    // Each supported region needs two spots of size 8, five of size 4 and eight of size 2.
    for (auto [size, count] : {std::pair(8, 2), {4, 5}, {2, 8}}) EXPECT_EQ(counts[region][size], count) << region;
  }
  EXPECT_EQ(counts[Center][10], 1) << "The player's house";
  for (auto other : {"trader", "snowman"}) EXPECT_TRUE(SpotsController::Instance()->Spots().contains(other)) << other;
}

}  // namespace legacy
