#pragma once

#include "engine/streams/Collection.h"
#include "game/legacy/seasons/screens/SeasonalPopupUI.h"
#include "game/legacy/trader/ExchangeOffer.h"

namespace engine {
class Text;
}

namespace legacy {

class ExchangeOfferView;

// The trader's season: what they have for the player today.
class TraderPopupUI final : public BaseSeasonalPopupUI {
 public:
  struct Ctx {
    std::function<void()> ShowExchangeScreen;
    Ref<ReadOnlyProperty<bool>> IsTraderActive, HasTraderOffers;
    Ref<ReadOnlyCollection<ExchangeOffer>> Offers;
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
  Ref<ExchangeOfferView> _offer;
};

}  // namespace legacy
