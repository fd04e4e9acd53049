/*
 * Writes amounts of coins and energy into their counters and keeps the background fitted to them.
 * Both ways of setting a value find the counter by its type and format the number; the plain one
 * then rebuilds the layout itself, while the animated one hands that to the animation.
 */
#include "game/minigames/match3/ending/CurrenciesWidgetUiView.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/core/ext/RoundOff.h"

namespace match3 {

COMPONENT(CurrenciesWidgetUiView)

void CurrenciesWidgetUiView::Fields(engine::Fields& f) {
  f("CoinsDynamicText", CoinsDynamicText);
  f("BirdsDynamicText", BirdsDynamicText);
  f("RootContainer", RootContainer);
  f("Background", Background);
  f("BackgroundLeftPadding", BackgroundLeftPadding);
  f("RoundsCoinsFrom", RoundsCoinsFrom);
}

std::string CurrenciesWidgetUiView::FormatCurrencyValueText(GameCurrencyType type, int value) const {
  // Only coins are shortened, for example 12,345 to "12,3k"; other currencies are written in full.
  if (type != GameCurrencyType::COINS) return std::to_string(value);
  return RoundOff(value, {.Min = RoundsCoinsFrom, .Max = 10'000'000, .MaxRound = "999k+"});
}

bool CurrenciesWidgetUiView::SetCurrencyValue(GameCurrencyType type, int value) {
  auto counter = TryGetDynamicTextView(type);
  if (!counter) return false;
  counter->SetText(FormatCurrencyValueText(type, value));
  ForceRebuildLayoutImmediate();
  return true;
}

void CurrenciesWidgetUiView::SetCurrencyValues(int coins, int actionPoints) {
  // Without a counter for the coins, the energy isn't set either.
  if (SetCurrencyValue(GameCurrencyType::COINS, coins)) SetCurrencyValue(GameCurrencyType::BIRDS, actionPoints);
}

void CurrenciesWidgetUiView::AnimateCurrencyValue(GameCurrencyType type, int value) {
  auto counter = TryGetDynamicTextView(type);
  if (!counter) return;
  // If an animation is still running, the text it shows now is set outright before the next one
  // starts.
  if (counter->IsPlayingAnimation()) counter->SetText(std::string(counter->GetText()));
  // Bound to this view, so the callback does nothing once the view is gone.
  counter->SetTextAndAnimate(FormatCurrencyValueText(type, value),
                             OnBehalfOf(this, [this] { ForceRebuildLayoutImmediate(); }));
}

Ref<ui::quor::DynamicTextView> CurrenciesWidgetUiView::TryGetDynamicTextView(GameCurrencyType type) const {
  if (type == GameCurrencyType::COINS && CoinsDynamicText) return CoinsDynamicText;
  if (type == GameCurrencyType::BIRDS && BirdsDynamicText) return BirdsDynamicText;
  // Reached for a field that was left empty as well as for a type that has no counter here.
  Log::Error("CurrenciesWidgetUiLogic no text field for {}", NameOf(type));
  return nullptr;
}

void CurrenciesWidgetUiView::ForceRebuildLayoutImmediate() {
  RootContainer->RebuildLayout();
  // Has to follow the rebuild, which settles the container's width: 120 with a padding of 20 gives
  // 140.
  Background->SetSize(AxisX, RootContainer->SizeDelta().x + BackgroundLeftPadding);
}

}  // namespace match3
