/*
 * Finds the categories on either side of the current one, shows them on the navigation row and
 * opens one on request. The buttons look the neighbour up when pressed, from the signals as they
 * are then.
 */
#include "game/town/shop/categories/NavigationLogic.h"

#include "game/town/shop/categories/CellUiViews.h"

namespace town::shop {

void NavigationLogic::SetupCellView(NavigationCellUiView& row) {
  row.PrevLook->Show(Neighbour(Way::Previous));
  row.NextLook->Show(Neighbour(Way::Next));
  row.PrevButton->Handler = [this] { Go(Way::Previous); };
  row.NextButton->Handler = [this] { Go(Way::Next); };
}

bool NavigationLogic::Go(Way way) {
  ShopCategory category = Neighbour(way);
  if (category == ShopCategory::None) return false;
  auto button = way == Way::Next ? ShopButtonAnalyticsId::ShopCategoryArrowNext
                                 : ShopButtonAnalyticsId::ShopCategoryArrowPrevious;
  _signals->OpenCategory->Execute({category, false, button, ShopNavigationSource::ShopCategory}, true);
  return true;
}

ShopCategory NavigationLogic::Neighbour(Way way) const {
  auto& all = _signals->AvailableCategories;
  auto isPassedOver = [](ShopCategory one) { return one == ShopCategory::None || one == ShopCategory::Pinned; };
  size_t place = std::ranges::find(all, _signals->CurrentCategory->Value()) - all.begin();
  // A current category that isn't in the list has no neighbours, and Go then answers false.
  if (place == all.size() || isPassedOver(all[place])) return ShopCategory::None;
  do {
    // Adding the size less one steps back without going below zero: of 7, place 0 leads to 6. The
    // loop ends at the latest where it began, so a lone category is its own neighbour.
    place = (place + (way == Way::Next ? 1 : all.size() - 1)) % all.size();
  } while (isPassedOver(all[place]));
  return all[place];
}

}  // namespace town::shop
