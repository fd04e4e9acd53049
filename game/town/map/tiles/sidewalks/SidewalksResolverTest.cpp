/*
 * Compares sidewalk rings with sketches: one decor in the open with lawns around it, then two
 * decors whose rings meet at the edge of a layer.
 */
#include "game/town/map/tiles/sidewalks/SidewalksResolver.h"

#include "game/town/map/tiles/grass/GrassResolver.h"
#include "game/town/map/tiles/test/TestGround.h"

namespace town::map {

namespace {

struct SidewalksTest : TestGround {
  void LaySidewalks() {
    New<SidewalksResolver>({Maps, Collection(), Sidewalks(), [] { return 1; }})->Resolve(0);
  }
};

}  // namespace

TEST_F(SidewalksTest, ARingIsRoundInTheOpenAndLawnsTakeTheRest) {
  MakeGrid({8, 6});
  // Covers x from 2 to 4 and y from 2 to 3, so the ring goes from (1, 1) to (5, 4). Its sides of
  // three cells become one S and one s.
  Build(1, {2, 2}, {3, 2});
  LaySidewalks();
  New<GrassResolver>({Maps, Collection()})->Resolve(0);
  EXPECT_THAT(Sketch(), testing::ElementsAre(",,,,,,;;",  //
                                             ",cSSsc;;",  //
                                             ",s###s;;",  //
                                             ",s###s;;",  //
                                             ",cSSsc;;",  //
                                             ",,,,,,;;"));
  // At the upper left corner the decor is one step right and one down.
  EXPECT_EQ(Maps->Tiles.at({1, 4})->DecorAt, IntVec2(1, -1));
}

TEST_F(SidewalksTest, RingsShareTheirCellsAndEndWithTheirLayer) {
  // Columns 0 to 4 are on layer 0, and 5 and 6 on layer 1, so the second decor has no ring on its
  // right.
  Cells = New<Grid>(IntVec2(7, 5), std::vector<BoundRect>{{0, 0, 0, 4, 4}, {1, 5, 0, 6, 4}});
  Maps = New<TileMaps>(7, Cells);
  Build(1, {2, 2}, {1, 1});
  // Both rings share column 3. Its ends are joints, not corners, and merge with the sides left of
  // them.
  Build(2, {4, 2}, {1, 1});
  LaySidewalks();
  EXPECT_THAT(Sketch(), testing::ElementsAre("       ",  //
                                             " cSSs  ",  //
                                             " s#s#  ",  //
                                             " cSSs  ",  //
                                             "       "));
}

}  // namespace town::map
