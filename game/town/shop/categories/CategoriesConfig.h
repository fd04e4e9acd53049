#pragma once

#include "engine/data/Fields.h"

namespace town::shop {

class BaseCellUiView;
class GridCellUiView;
class ShelfUiView;

// The templates of a category's screen, and of its rows from the top down.
struct CategoriesConfig final : Object {
  Ref<ShelfUiView> ScrollUiView;
  Ref<BaseCellUiView> HeaderCellUiView, PartnersCellUiView, FilterSplitterCell, MetaFilterSortCellUiView;
  // One large card before two small ones and after them; two, three and one in a row.
  Ref<GridCellUiView> Grid12CellUiView, Grid21CellUiView, Row2CellUiView, Row3CellUiView, DistrictMediumCellUiView;
  // In place of the cards on offer.
  Ref<BaseCellUiView> FailedNotice, EmptyNotice, NoMatchNotice, AllObtainedNotice;
  Ref<BaseCellUiView> NavigationCellUiView, ObtainedHeaderCellUiView;

  void Fields(engine::Fields& f);
};

}  // namespace town::shop
