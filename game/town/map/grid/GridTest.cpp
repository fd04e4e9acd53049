/*
 * Tests the grid together with its zones, rectangle helpers, placing rules and the spatial lookup.
 * Most tests share one small piece of land, and their expected values depend on its exact shape.
 */
#include "game/town/map/grid/Grid.h"

#include "engine/test/TestGame.h"
#include "game/town/map/grid/GridUtils.h"
#include "game/town/map/grid/SpatialGrid.h"

namespace town::map {

using testing::ElementsAre;
using namespace GridUtils;

namespace {

// A meadow of 4 by 4 with a strip of 2 by 2 at its lower right, and above that strip a terrace.
struct GridTest : testing::Test {
  TestGame Game;
  // Each rectangle reads layer, smallest x and y, largest x and y. The terrace is listed first on
  // purpose, to show that zones don't simply follow this order.
  Ref<Grid> Land = New<Grid>(IntVec2(6, 4), std::vector<BoundRect>{{1, 4, 2, 5, 3}, {0, 0, 0, 3, 3}, {0, 4, 0, 5, 1}});
};

}  // namespace

TEST_F(GridTest, AnItemCoversItsRectangleUntilItIsRemoved) {
  std::vector<IntVec2> left;
  AddTo(Game, Land->ItemRemoved().Subscribe([&](PlacedItem gone) { left.push_back(gone.Coord); }));
  GridItem house(7, {2, 3});
  // Covers x 1 to 2 and y 1 to 3, so (2, 3) is its last cell and (3, 1) lies just outside.
  Land->Insert(house, {1, 1});
  EXPECT_EQ(Land->ItemAt({2, 3}), house);
  EXPECT_FALSE(Land->HasItemAt({3, 1}));

  EXPECT_THROW(Land->Insert(GridItem(7), {0, 0}), InvalidOperation);
  // Only the cell (1, 1) of the four is taken. That (0, 0) stays free shows that nothing was
  // written before the clash was found.
  EXPECT_THROW(Land->Insert(GridItem(8, {2, 2}), {0, 0}), InvalidOperation);
  EXPECT_FALSE(Land->HasItemAt({0, 0}));

  Land->Remove(GridItem(7));
  EXPECT_FALSE(Land->HasItemAt({2, 3}));
  EXPECT_THAT(left, ElementsAre(IntVec2(1, 1)));
  EXPECT_THROW(Land->Remove(house), InvalidOperation);
}

TEST_F(GridTest, ANewItemTakesTheTurnOfTheOneThatLeftLast) {
  for (int id : {1, 2, 3}) Land->Insert(GridItem(id), {id, 0});
  for (int id : {1, 2}) Land->Remove(GridItem(id));
  // Items 1, 2 and 3 held slots 0, 1 and 2. Slot 1 was freed last, so 4 gets it, 5 gets slot 0,
  // and 6 a new one at the end.
  for (int id : {4, 5, 6}) Land->Insert(GridItem(id), {0, id - 4});
  std::vector<int64_t> order;
  for (auto& placed : Land->Items()) order.push_back(placed.Item.Value());
  EXPECT_THAT(order, ElementsAre(5, 4, 3, 6));
}

TEST_F(GridTest, RectanglesOfOneLayerThatShareTwoCellsAreOneZoneAndComeFirst) {
  ASSERT_EQ(Land->Zones().size(), 2u);
  // 16 cells of the meadow and 4 of the strip. The terrace touches both, but on another layer.
  EXPECT_EQ(Land->Zones()[0].Area(), 20);
  EXPECT_EQ(TryGetZoneForCoord({5, 3}, Land->Zones()), &Land->Zones()[1]);
  EXPECT_FALSE(BoundRectUtils::IsAjacent({0, 0, 0, 2, 2}, {0, 3, 2, 5, 4}));

  // Two pairs, which the fourth rectangle's border with the third joins.
  std::vector<BoundRect> row{{0, 0, 0, 1, 1}, {0, 6, 0, 7, 1}, {0, 2, 0, 3, 1}, {0, 4, 0, 5, 1}};
  auto merged = BoundRectUtils::MergeBounds(row);
  ASSERT_EQ(merged.size(), 1u);
  std::vector<int> lefts;
  for (auto& bound : merged[0]) lefts.push_back(bound.MinX);
  EXPECT_THAT(lefts, ElementsAre(0, 2, 4, 6));
}

TEST_F(GridTest, AZoneShortensItsOwnEdgesAndFindsTheNearest) {
  std::vector<GridEdge> edges{{{0, 0}, {5, 0}}, {{0, 0}, {0, 3}}, {{0, 3}, {9, 3}}};
  GridZone zone({{0, 0, 0, 5, 3}}, edges);
  // The bottom edge loses one cell at its start and two at its end. The left one, four cells long,
  // loses two at each end and is gone.
  EXPECT_THAT(zone.PaddedEdges({1, 2}, {2, 2}), ElementsAre(GridEdge{{1, 0}, {3, 0}}));

  auto own = zone.PaddedEdges({0, 0}, {0, 0});
  EXPECT_EQ(BoundRectUtils::TryGetClosestPointOnEdge(own, {1, 2}), IntVec2(0, 2));
  // Both edges are two cells away, so the earlier one wins.
  EXPECT_EQ(BoundRectUtils::TryGetClosestPointOnEdge(own, {2, 2}), IntVec2(2, 0));
  // Beyond both edges. The third one, which runs to x = 9, would have given (6, 3), so the zone
  // has left it out.
  EXPECT_EQ(BoundRectUtils::TryGetClosestPointOnEdge(own, {6, 4}), std::nullopt);
}

TEST_F(GridTest, AnItemMaySpreadOverRectanglesButNotOverLayersOrOthers) {
  GridItem shed(1, {2, 2});
  Land->Insert(shed, {0, 0});
  EXPECT_TRUE(CanInsertItemAtCoord(*Land, shed, {3, 0}, false));
  // Would cover (4, 2), which is terrace, along with cells of the lower layer.
  EXPECT_FALSE(CanInsertItemAtCoord(*Land, shed, {3, 1}, false));
  EXPECT_FALSE(CanInsertItemAtCoord(*Land, shed, {-1, 2}, true));
  // The shed would overlap only itself here, so the last flag alone decides between this line and
  // the next.
  EXPECT_FALSE(CanInsertItemAtCoord(*Land, shed, {1, 0}, false));
  EXPECT_TRUE(CanInsertItemAtCoord(*Land, shed, {1, 0}, true));

  EXPECT_THAT(GetAvailableCoordsForItem({4, 2}, *Land, true), ElementsAre(IntVec2(0, 2), IntVec2(2, 0)));
  // The five are (0, 0), (0, 1), (0, 2), (1, 0) and (2, 0). The shed blocks three of them in the
  // line above.
  EXPECT_EQ(GetAvailableCoordsForItem({4, 2}, *Land, false).size(), 5u);
  EXPECT_EQ(GetAvailableCoordsForItemJob({2, 2}, Land->Bounds()), GetAvailableCoordsForItem({2, 2}, *Land, false));
}

TEST_F(GridTest, TheNearestFreePlaceIsLookedForRightLeftUpAndDown) {
  Land->Insert(GridItem(1), {1, 1});
  GridItem shed(2, {2, 2});
  EXPECT_EQ(GetNearestFreeCoordForItem(*Land, shed, {1, 1}, true), IntVec2(2, 1));
  // At (3, 3) the shed would reach row 4, off the land, and at (3, 2) it would lie on two layers.
  // At (4, 2) it fits the terrace exactly.
  EXPECT_EQ(GetNearestFreeCoordForItem(*Land, shed, {3, 3}, true), IntVec2(4, 2));
  EXPECT_EQ(GetNearestFreeCoordForItem(*Land, shed, {1, 1}, false), std::nullopt);
  EXPECT_EQ(GetNearestFreeCoordForItem(*Land, GridItem(3), {1, 1}, true), std::nullopt);
}

TEST_F(GridTest, WhatIsStoredOfAGridNeverChanges) {
  // A value that needs more than 32 bits, and below it a negative coordinate, so that the hash is
  // pinned for both.
  Land->Insert(GridItem((int64_t(1) << 32) + 5), {4, 0});
  Land->Insert(GridItem(3, {2, 1}), {-1, 2});
  EXPECT_EQ(GetStableHashCode(7, *Land), -1600235470);

  // Row by row: 2 * 6 + 5.
  EXPECT_EQ(CoordToIndex(Land->Size(), {5, 2}), 17);
  EXPECT_EQ(IndexToCoord(Land->Size(), 17), IntVec2(5, 2));
  EXPECT_THROW(IndexToCoord({0, 0}, 17), ArgumentError);
}

TEST(SpatialGrid, FindsWhatIsInTheSquaresAroundAPlace) {
  SpatialGrid<char> grid(5);
  grid.AddOrUpdate('a', {2.5, 0});
  grid.AddOrUpdate('b', {7.5, 0});
  grid.AddOrUpdate('c', {-5, 5});
  std::vector<char> found;
  grid.GetNearestNonAlloc({0, 0}, 1, found);
  // `b` is one and a half squares away and isn't found, so 7.5 must count as square 2, not 1. The
  // order isn't by distance, as `a` is nearer than `c`.
  EXPECT_THAT(found, ElementsAre('c', 'a'));

  grid.AddOrUpdate('b', {1, 1});
  grid.Remove('a');
  // Removing what was never added does nothing.
  grid.Remove('z');
  grid.GetNearestNonAlloc({5, 0}, 1, found);
  // `b` has moved instead of being there twice, and the list no longer holds what the first search
  // found.
  EXPECT_THAT(found, ElementsAre('b'));
}

}  // namespace town::map
