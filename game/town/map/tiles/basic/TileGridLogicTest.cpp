/*
 * Checks the basic layout by sketches of small grids, with a mask of three pixels that asks for
 * grass, trees and stones in turn.
 */
#include "game/town/map/tiles/basic/TileGridLogic.h"

#include "game/town/map/decorgrids/DecorGridEntity.h"
#include "game/town/map/tiles/test/TestGround.h"

namespace town::map {

namespace {

struct BasicLayoutTest : TestGround {
  // The mask has a column of grass, one of trees and one of stones, each two cells wide.
  void Lay() {
    Picture columns({3, 1});
    // 51 / 255 is exactly the stone threshold of 0.2 and must still be grass, while 50 falls below
    // it.
    columns.Pixels = {{51, 0, 0, 255}, {255, 0, 0, 255}, {50, 0, 0, 255}};
    // Six units of x span the three pixels: x = 12 gives (-1.99 + 2) * 3 = 0.03, pixel 0, and x =
    // 14 gives 1.03, pixel 1.
    auto mask =
        New<TileMaskLogic>(TileMaskConfig{New<Texture>(columns), {Cells->Size().x / 6.0f, 1}, {-1.99f, 0}, 0.2f, 0.7f});
    auto view = Game.Blank<DecorGridView>();
    view->Origin->SetPosition({12, 0, 0});
    view->Surfaces.clear();
    New<TileGridLogic>({New<DecorGridEntity>({7, Cells, view}), Maps, Collection(), mask})->Resolve(0);
  }
};

}  // namespace

TEST_F(BasicLayoutTest, BlocksFollowTheMaskOnEvenCellsAndGrassFillsTheGaps) {
  AddTile("tree", TileType::TREE, {2, 2});
  AddTile("rock", TileType::STONE, {2, 2});
  MakeGrid({9, 6});
  Build(1, {2, 2}, {2, 1});
  Lay();
  // The top row is y = 5. The sidewalk takes (1, 1), so no block fits at (0, 0), and column 8 is
  // too narrow for one.
  EXPECT_THAT(Sketch(), testing::ElementsAre("::ttrr::.",  //
                                             "::ttrr::.",  //
                                             ".cSSc.::.",  //
                                             ".s##s.::.",  //
                                             ".cSSc.::.",  //
                                             "......::."));
}

TEST_F(BasicLayoutTest, AMissingBlockIsLoggedAndStaysBare) {
  std::erase_if(Tiles, [](auto& tile) { return tile->Key == ":"; });
  MakeGrid({3, 2});
  Lay();
  Game.ExpectError("Can't get tile");
  EXPECT_THAT(Sketch(), testing::ElementsAre("  .", "  ."));
}

}  // namespace town::map
