/*
 * Lists the templates of a category's screen, from the scroll view through header, filter and card
 * rows to the notices, to the engine's field visitor. The keys are spelled like the members, and a
 * template missing from this list would not reach the visitor.
 */
#include "game/town/shop/categories/CategoriesConfig.h"

#include "game/town/shop/categories/CellUiViews.h"
#include "game/town/shop/shelf/ShelfUiView.h"

namespace town::shop {

RECORD(CategoriesConfig)

void CategoriesConfig::Fields(engine::Fields& f) {
  f("ScrollUiView", ScrollUiView);
  f("HeaderCellUiView", HeaderCellUiView);
  f("PartnersCellUiView", PartnersCellUiView);
  f("FilterSplitterCell", FilterSplitterCell);
  f("MetaFilterSortCellUiView", MetaFilterSortCellUiView);
  f("Grid12CellUiView", Grid12CellUiView);
  f("Grid21CellUiView", Grid21CellUiView);
  f("Row2CellUiView", Row2CellUiView);
  f("Row3CellUiView", Row3CellUiView);
  f("DistrictMediumCellUiView", DistrictMediumCellUiView);
  f("FailedNotice", FailedNotice);
  f("EmptyNotice", EmptyNotice);
  f("NoMatchNotice", NoMatchNotice);
  f("AllObtainedNotice", AllObtainedNotice);
  f("NavigationCellUiView", NavigationCellUiView);
  f("ObtainedHeaderCellUiView", ObtainedHeaderCellUiView);
}

}  // namespace town::shop
