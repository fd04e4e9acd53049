#pragma once

#include "game/legacy/seasons/screens/SeasonalPopupUI.h"

namespace engine {
class Text;
}

namespace legacy {

// The trader's season. What they have for the player today comes with the exchange.
class TraderPopupUI final : public BaseSeasonalPopupUI {
 public:
  struct Ctx {
    std::function<void()> ShowExchangeScreen;
    Ref<ReadOnlyProperty<bool>> IsTraderActive, HasTraderOffers;
  };

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  // Only the first one counts.
  void Initialize(Ctx ctx);

 private:
  void SendOpenScreenAnalytics() override;
  bool CanExchange() const { return _ctx.IsTraderActive->Value() && _ctx.HasTraderOffers->Value(); }
  void SetButtonState() const;

  Ctx _ctx;
  Ref<ui::zorvik::UIButton> _button;
  Ref<Text> _buttonText;
  Ref<CanvasGroup> _buttonCanvasGroup;
};

}  // namespace legacy
