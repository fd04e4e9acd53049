/*
 * Binds the parts of the category screen's rows by name, and shows or hides the card places of a
 * grid row.
 */
#include "game/town/shop/categories/CellUiViews.h"

namespace town::shop {

COMPONENT(HeaderCellUiView)
COMPONENT(NavigationCellUiView)
COMPONENT(GridCellUiView)

void NavigationCellUiView::Fields(engine::Fields& f) {
  f("PrevButton", PrevButton);
  f("NextButton", NextButton);
  f("PrevLook", PrevLook);
  f("NextLook", NextLook);
}

std::span<const Ref<CardUiView>> GridCellUiView::ShowCards(size_t count) {
  for (size_t i = 0; i < _cards.size(); ++i) {
    if (i >= count) _cards[i]->Clear();
    _cards[i]->Owner().SetActive(i < count);
  }
  // A larger count is cut to the places there are: 7 cards for 3 places answer 3.
  return {_cards.data(), std::min(count, _cards.size())};
}

}  // namespace town::shop
