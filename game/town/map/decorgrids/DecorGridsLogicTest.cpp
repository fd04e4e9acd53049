/*
 * Tries the grids on one small district, whose meta, view and terrace the fixture sets up anew for
 * each test. The tests cover creating and removing a grid, converting between cells and the world,
 * finding room for an item, and a search tool that draws lines over the cells.
 */
#include "game/town/map/decorgrids/DecorGridsLogic.h"

#include "engine/draw/LineRenderer.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/data/map/MapItem.h"
#include "game/unused/town/DecorGridSearchPerfTool.h"

namespace town::map {

namespace {

// A district of 4 by 2 cells whose right half is a terrace.
struct DecorGridsTest : testing::Test {
  DecorGridsTest() {
    auto meta = New<data::DistrictMeta>();
    meta->Grid = {.SizeX = 4, .SizeY = 2, .Bounds = {{0, 0, 0, 1, 1}, {1, 2, 0, 3, 1}}};
    District->Id = 9;
    District->Meta = meta;
    View->Origin->SetPosition({10, 0, 20});
    // Mirrors x: with the origin at 10, cell 2 has its corner at 10 - 2 = 8.
    View->Origin->SetLocalScale({-1, 1, 1});
    Terrace->Bound = meta->Grid.Bounds[1];
    Terrace->Top = {{2, 1}, {3, 1}, {0, -1}, true};
    // This edge is inactive, so the first test expects only the top one to come back from the
    // grid's zone.
    Terrace->Left = {{2, 0}, {2, 1}, {1, 0}, false};
    Terrace->GetTransform().SetPosition({0, 1.5, 0});
    View->Surfaces = {Terrace};
  }

  TestGame Game;
  Ref<data::DistrictMapItem> District = New<data::DistrictMapItem>();
  Ref<DecorGridView> View = Game.Blank<DecorGridView>();
  Ref<DecorGridSurfaceView> Terrace = Game.Blank<DecorGridSurfaceView>();
  Ref<DecorGridsLogic> Grids = New<DecorGridsLogic>();
};

}  // namespace

TEST_F(DecorGridsTest, ADistrictHasOneGridWhichItsSurfacesLeadTo) {
  auto grid = Grids->Create(*District, View);
  EXPECT_THROW(Grids->Create(*District, View), ArgumentError);
  EXPECT_EQ(Grids->GetGrid(Terrace), grid);
  EXPECT_THAT(grid->GetGrid()->Zones().at(1).PaddedEdges({0, 0}, {0, 0}), testing::ElementsAre(Terrace->Top));

  Grids->Remove(9);
  EXPECT_ANY_THROW(Grids->GetGrid(9));
  EXPECT_ANY_THROW(Grids->GetGrid(Terrace));
}

TEST_F(DecorGridsTest, CellsRunAgainstTheWorldsXAtTheHeightOfTheirSurface) {
  auto grid = Grids->Create(*District, View);
  // Local x is 10 - 7.001 = 2.999 and local z is 21.5 - 20 = 1.5, which floor to (2, 1).
  EXPECT_EQ(grid->WorldToCoord({7.001f, 0, 21.5f}), IntVec2(2, 1));
  EXPECT_EQ(grid->WorldToCoord({10.001f, 0, 20}), IntVec2(-1, 0));
  EXPECT_EQ(grid->CoordToWorld({2, 1}, false), Vec3(8, 0, 21));
  EXPECT_EQ(grid->CoordToWorld({2, 1}, true), Vec3(8, 1.5, 21));
}

TEST_F(DecorGridsTest, ThereIsRoomWhileOneLayerHasIt) {
  EXPECT_FALSE(Grids->HasPlaceForBuild({1, 1}));
  auto cells = Grids->Create(*District, View)->GetGrid();
  cells->Insert(GridItem(1), {0, 0});
  // Cell (0, 0) is taken, but the 2 by 2 cells of the terrace are free.
  EXPECT_TRUE(Grids->HasPlaceForBuild({2, 2}));
  // Three in a row would fit the district's width of 4, but each layer is only 2 wide.
  EXPECT_FALSE(Grids->HasPlaceForBuild({3, 1}));
  cells->Insert(GridItem(2), {3, 1});
  EXPECT_FALSE(Grids->HasPlaceForBuild({2, 2}));
}

TEST_F(DecorGridsTest, TheSearchToolMarksEachCellOnceAndForAMoment) {
  auto tool = Game.Blank<DecorGridSearchPerfTool>();
  tool->GridJson = ToJsonText(AsDistrict(District->Meta)->Grid);
  tool->ItemSize = {1, 2};
  tool->Test = true;
  Game.Run(1);
  // The 4 by 2 cells make 8 lines, one for each.
  EXPECT_EQ(The<World>().FindAll<LineRenderer>().size(), 8u);
  Game.Run(5);
  EXPECT_FALSE(The<World>().Find<LineRenderer>());
}

}  // namespace town::map
