/*
 * Picks row templates by going round a repeating pattern until their places suffice for the cards.
 * Category and obtained state choose the pattern.
 */
#include "game/town/shop/categories/GridPattern.h"

#include "game/town/shop/categories/CellUiViews.h"

namespace town::shop {

namespace {

std::vector<Ref<GridCellUiView>> PatternOf(const CategoriesConfig& config, ShopCategory category, bool isObtained) {
  if (category == ShopCategory::Districts) return {config.DistrictMediumCellUiView};
  auto &left = config.Grid12CellUiView, &right = config.Grid21CellUiView;
  auto &two = config.Row2CellUiView, &three = config.Row3CellUiView;
  if (isObtained) return {two, left, three, two, right, three};
  return {left, two, three, right, two, three};
}

}  // namespace

std::vector<Ref<GridCellUiView>> RowsFor(const CategoriesConfig& config, ShopCategory category, size_t cardCount,
                                         bool isObtained) {
  auto pattern = PatternOf(config, category, isObtained);
  std::vector<Ref<GridCellUiView>> rows;
  // With capacities of 3, 2 and 3, seven cards take three rows, as filled goes 0, 3, 5, 8. A
  // template without places counts as one, or the loop would not end.
  for (size_t filled = 0; filled < cardCount; filled += std::max<size_t>(1, rows.back()->CardCapacity())) {
    rows.push_back(pattern[rows.size() % pattern.size()]);
  }
  // The last row may not be full, and shouldn't lack its large card.
  if (!rows.empty() && rows.back() == config.Grid21CellUiView) rows.back() = config.Grid12CellUiView;
  // Both grids must have equally many places, since nothing is counted again after the swap.
  return rows;
}

}  // namespace town::shop
