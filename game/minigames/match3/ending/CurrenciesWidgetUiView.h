#pragma once

#include "engine/canvas/RectTransform.h"
#include "engine/scene/Component.h"
#include "game/data/loot/GameCurrency.h"
#include "game/ui/quor/text/DynamicTextView.h"

namespace match3 {

// The player's coins and energy on an end screen, on a plate that is as wide as they need. `BIRDS` is the energy.
class CurrenciesWidgetUiView final : public Component {
 public:
  using GameCurrencyType = data::GameCurrencyType;

  void Fields(engine::Fields& f) override;

  // False when there is no counter for it.
  bool SetCurrencyValue(GameCurrencyType type, int value);
  void SetCurrencyValues(int coins, int actionPoints);
  void AnimateCurrencyValue(GameCurrencyType type, int value);

  Ref<ui::quor::DynamicTextView> CoinsDynamicText, BirdsDynamicText;
  // Lays both out.
  Ref<RectTransform> RootContainer;
  Ref<RectTransform> Background;
  // By how much that is wider.
  float BackgroundLeftPadding = 0;
  // Fewer coins are told in full.
  int RoundsCoinsFrom = 10'000;

 private:
  std::string FormatCurrencyValueText(GameCurrencyType type, int value) const;
  Ref<ui::quor::DynamicTextView> TryGetDynamicTextView(GameCurrencyType type) const;
  void ForceRebuildLayoutImmediate();
};

}  // namespace match3
