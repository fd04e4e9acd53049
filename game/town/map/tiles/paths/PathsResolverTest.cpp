/*
 * Tests the paths from the planning to the laid tiles. Most cases lay out a small grid with a
 * fixed seed and look at the tiles or at a text sketch of them, whose first line is the highest
 * row. Others ask a Path or the settings directly. LooseEnds checks the layout as a whole, by
 * means of the arms that ArmsOf gives each piece.
 */
#include "game/town/map/tiles/paths/PathsResolver.h"

#include "engine/base/Enum.h"
#include "game/town/map/tiles/test/TestGround.h"

namespace town::map {

namespace {

struct PathsTest : TestGround {
  void LayPaths(int seed, float completion = 0) {
    Maps->ClearTiles();
    New<PathsResolver>({Maps, Pieces, Config, [seed] { return seed; }})->Resolve(completion);
  }

  // The steps among the cells in which a piece is open.
  static std::vector<IntVec2> ArmsOf(TileType type) {
    using enum TileType;
    // In the T pieces the last letter is the closed side: PATH_T_U has arms to the left, to the
    // right and down. In the corners the first letter is the open vertical arm and the second the
    // closed side.
    constexpr IntVec2 left(-1, 0), right(1, 0), up(0, 1), down(0, -1);
    switch (type) {
      case PATH_1x1_H:
      case PATH_2x1_H: return {left, right};
      case PATH_CORNER_UR: return {up, left};
      case PATH_CORNER_UL: return {up, right};
      case PATH_CORNER_DR: return {down, left};
      case PATH_CORNER_DL: return {down, right};
      case PATH_T_U: return {left, right, down};
      case PATH_T_D: return {left, right, up};
      case PATH_T_L: return {up, down, right};
      case PATH_T_R: return {up, down, left};
      default: return {up, down};
    }
  }

  // How many arms end neither at the border nor in an arm of their neighbour.
  int LooseEnds() const {
    CellMap<std::vector<IntVec2>> arms;
    for (auto& [anchor, tile] : Maps->Tiles) {
      // Each cell of a larger piece gets the arms of the whole, so the two halves of a merged one
      // meet each other.
      for (IntVec2 cell : map::Cells(anchor, tile->Size)) arms[cell] = ArmsOf(tile->Type);
    }
    int loose = 0;
    for (auto& [cell, steps] : arms) {
      for (IntVec2 step : steps) {
        auto next = arms.find(cell + step);
        // An arm that points out of the grid is no loose end. Inside it, the neighbour needs an
        // arm that points back.
        loose += Maps->Layers().contains(cell + step) &&
                 (next == arms.end() || std::ranges::count(next->second, -step) == 0);
      }
    }
    return loose;
  }

  Ref<TilesCollectionLogic> Pieces = Collection();
  Ref<PathsConfig> Config = Paths();
};

}  // namespace

TEST_F(PathsTest, FreePathsTurnAndJoinWithoutLooseEnds) {
  MakeGrid({14, 14});
  Config->PaddingLeftRight = Config->PaddingBottomTop = {2, 2};
  Config->PathsMin = Config->PathsMax = 3;
  Config->MaxSegments = 3;
  Config->SegmentMinLength = 2;
  Config->SegmentMaxLength = 4;
  Config->MaxIntersectionsPerPath = 2;
  // That makes 3 * (3 + 1) = 12 tries for each layout.
  Config->PathGenerationAttempts = 3;
  std::set<TileType> seen;
  for (int seed = 1; seed <= 40; ++seed) {
    LayPaths(seed);
    EXPECT_EQ(LooseEnds(), 0) << fmt::format("Seed {}\n{}", seed, fmt::join(Sketch(), "\n"));
    for (auto& [anchor, tile] : Maps->Tiles) seen.insert(tile->Type);
  }
  // Ten are the types that ArmsOf names, the other two fall to its default.
  EXPECT_EQ(seen.size(), 12u) << "All pieces that the set has";
}

TEST_F(PathsTest, ASmallZoneHasOnlyTheWaysToItsDecorsAndOneWithoutEdgesNone) {
  MakeGrid({10, 6});
  // The zone has 60 cells, fewer than 100, so the five free paths that are asked for aren't even
  // tried.
  Config->MinZoneArea = 100;
  Config->PathsMin = Config->PathsMax = 5;
  Build(1, {3, 2}, {1, 1});
  Build(2, {6, 2}, {1, 1});
  LayPaths(1);
  EXPECT_THAT(Sketch(), testing::ElementsAre("          ",  //
                                             "          ",  //
                                             "          ",  //
                                             "   #==#   ",  //
                                             "   H  H   ",  //
                                             "   H  H   "));

  // Padding of 5 at both ends uses up the 10 cells of a horizontal edge. Without edges the plan is
  // empty, even for the decors.
  Config->PaddingLeftRight = Config->PaddingBottomTop = {5, 5};
  LayPaths(1);
  EXPECT_TRUE(Maps->Tiles.empty());
}

TEST_F(PathsTest, APathIsJoinedOnlyInTheMidstOfItsOwnSegmentsAndKeepsOthersAtADistance) {
  Path path({{{0, 4}, {8, 4}}});
  path.AddIntersection(Path({{{2, 0}, {2, 4}}}));
  // The three segments meet the path at (5, 4), in its midst, at (8, 4), its very end, and at (2,
  // 1), which lies on the joined path.
  EXPECT_TRUE(path.TryGetIntersection({{5, 0}, {5, 8}})->IsValid);
  EXPECT_FALSE(path.TryGetIntersection({{8, 0}, {8, 8}})->IsValid);
  EXPECT_FALSE(path.TryGetIntersection({{0, 1}, {8, 1}})->IsValid);
  EXPECT_TRUE(path.HasAjacentParallelSegments({{0, 6}, {8, 6}}, 2));
  EXPECT_FALSE(path.HasAjacentParallelSegments({{0, 7}, {8, 7}}, 2));
}

TEST_F(PathsTest, TheTilesetFollowsTheCompletionAndWithoutOneTheZoneFails) {
  auto paving = New<PathTileset>();
  paving->Completion = {0.5f, 1};
  Config->TileSets.push_back(paving);
  // At 0.5 the window of the paving only begins and weighs nothing, so the first set is certain.
  EXPECT_EQ(Config->DrawTileset(0.5f), Config->TileSets[0]);
  EXPECT_EQ(Config->DrawTileset(1), paving);

  // The set that is left weighs nothing at 1, so there is none to lay with. Resolve logs the zone
  // and then the exception, hence two errors.
  Config->TileSets.pop_back();
  MakeGrid({6, 6});
  LayPaths(5, 1);
  EXPECT_THAT(Game.TakeErrors(),
              testing::ElementsAre(testing::HasSubstr("gridId=7, zoneBound=(0, 0):(5, 5), seed=5"), testing::_));
}

}  // namespace town::map
