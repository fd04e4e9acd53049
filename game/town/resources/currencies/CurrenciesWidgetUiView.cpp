/*
 * Registers the strip's component and binds its named fields to members, beginning with those of
 * the sliding base view.
 */
#include "game/town/resources/currencies/CurrenciesWidgetUiView.h"

#include "engine/scene/Register.h"

namespace town {

COMPONENT(CurrenciesWidgetUiView)

void CurrenciesWidgetUiView::Fields(engine::Fields& f) {
  SlidingView::Fields(f);
  f("CoinsDynamicText", CoinsDynamicText);
  f("BirdsDynamicText", BirdsDynamicText);
  f("FishDynamicText", FishDynamicText);
  f("SquareCorners", SquareCorners);
  f("ShowCurrenciesInfoButton", ShowCurrenciesInfoButton);
}

}  // namespace town
