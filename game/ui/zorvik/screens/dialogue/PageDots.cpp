/*
 * Shows one dot for each page, as far as there are dots, and lights them by their nearness to the
 * current place.
 */
#include "game/ui/zorvik/screens/dialogue/PageDots.h"

#include "game/ui/quor/indicators/IndexerView.h"

namespace ui::zorvik {

COMPONENT(PageDots)

void PageDots::SetPageCount(int count) {
  Owner().SetActive(count > 1);
  for (int i = 0; i < std::ssize(_dots); ++i) _dots[i]->Owner().SetActive(i < count);
  SetPage(0);
}

void PageDots::SetPage(float page) {
  // At 1.25, dot 1 gets 0.75, dot 2 gets 0.25 and the others 0.
  for (int i = 0; i < std::ssize(_dots); ++i) _dots[i]->SetBlend(std::max(0.0f, 1 - std::abs(page - float(i))));
}

}  // namespace ui::zorvik
