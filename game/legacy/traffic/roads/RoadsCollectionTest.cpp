/*
 * Checks the road net and the searches on the real map with two of its regions open. Paths are
 * told apart by names made of region, arm and path, so the expectations read like directions. The
 * numbers follow from the map's layout and change with it.
 */
#include "game/legacy/traffic/roads/RoadsCollection.h"

#include "engine/assets/Assets.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/legacy/traffic/roads/CurvePath.h"
#include "game/legacy/traffic/roads/SpawnPointView.h"

namespace legacy {

namespace {

struct MapRoadsTest : testing::Test {
  // Members are made before this body runs, so the game is there when the map goes into the scene.
  MapRoadsTest() { Instantiate(The<Assets>().Load<SceneObject>("legacy/traffic/Roads")); }

  // With its region and its arm there.
  static std::string NameOfPath(const Ref<CurvePath>& path) {
    // Climbs until only the root is above, which leaves the object of the region.
    auto* region = &path->GetTransform();
    while (region->Parent()->Parent()) region = region->Parent();
    auto& arm = path->GetTransform().Parent()->Owner();
    return fmt::format("{}/{}/{}", region->Owner().Name(), arm.Name(), path->Owner().Name());
  }
  static Ref<CurvePath> Find(const RoadsCollection& roads, std::string_view name) {
    return *std::ranges::find(roads.Paths(), name, NameOfPath);
  }
  static std::vector<std::string> NamesOf(const std::vector<Ref<CurvePath>>& paths) {
    std::vector<std::string> names;
    std::ranges::transform(paths, std::back_inserter(names), NameOfPath);
    return names;
  }

  TestGame Game;
};

}  // namespace

TEST_F(MapRoadsTest, OpenRegionsAreJoinedAndEndWhereTheNextIsClosed) {
  RoadsCollection roads({"CENTER", "SOUTH"});
  // Two regions with four arms of five paths each (in, out, straight, left and right), and the two
  // lanes of the bridge between them.
  EXPECT_EQ(roads.Paths().size(), 2u * 4 * 5 + 2);
  EXPECT_FALSE(The<World>().FindNamed("West2")) << "a closed region has no roads";

  // Three ways lead on from the arm, and each is entered by one of them alone.
  auto in = Find(roads, "Center/South/In");
  EXPECT_EQ(in->Outputs.size(), 3u);
  EXPECT_THAT(NamesOf({in->Inputs.front().Lock()}), testing::ElementsAre("South/Bridge/There"));
  EXPECT_EQ(Find(roads, "Center/South/Out")->Inputs.size(), 3u);

  EXPECT_EQ(roads.ReachableEndPaths(*in).size(), 3u) << "nobody turns back";
  EXPECT_THAT(NamesOf(roads.ReachableEndPaths(*Find(roads, "South/East/Out"))), testing::ElementsAre("South/East/Out"));
  // Paths that the bridge feeds have inputs, so spawns on them are dropped.
  EXPECT_EQ(roads.RecycleSpawns().size(), 6u);
}

TEST_F(MapRoadsTest, SearchesTakeTheShortestWayOrAnyGoodOne) {
  RoadsCollection roads({"CENTER", "SOUTH"});
  auto from = Find(roads, "Center/North/In"), to = Find(roads, "South/East/Out");
  PathNodeSearch search;
  EXPECT_THAT(NamesOf(search.FindPath(from, to)),
              testing::ElementsAre("Center/North/In", "Center/North/Straight", "Center/South/Out", "South/Bridge/Back",
                                   "South/North/In", "South/North/Left", "South/East/Out"));
  // The start of this search is an end of the net, with no outputs to follow.
  EXPECT_TRUE(search.FindPath(to, from).empty());
  EXPECT_EQ(search.FindPath(to, to).size(), 1u);

  auto isStraight = [](const CurvePath& path) {
    return path.Owner().Name() != "Left" && path.Owner().Name() != "Right";
  };
  for (int length : {0, 1, 4, 99}) {
    Route stroll = PathNodeSearch::RandomPath(from, length, isStraight);
    // Going straight there is one way on until the far edge of the second region, seven paths in
    // all. So 0 steps give 1 path, 4 give 5, and 99 stop at 7.
    EXPECT_EQ(stroll.size(), size_t(std::min(length + 1, 7)));
    for (size_t i = 1; i < stroll.size(); ++i) {
      // A distance of 99 is taken as beyond the end, where a path stays at its last point, so this
      // compares an end with the next start.
      EXPECT_LT(glm::distance(stroll[i - 1]->PointAt(99), stroll[i]->PointAt(0)), 0.01f);
    }
  }
}

}  // namespace legacy
