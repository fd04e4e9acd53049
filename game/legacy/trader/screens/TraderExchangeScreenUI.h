#pragma once

#include "engine/streams/Collection.h"
#include "engine/streams/Property.h"
#include "game/legacy/trader/ExchangeOffer.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace engine {
class Graphic;
}
namespace ui::zorvik {
class CommonButton;
class LoadingSpinner;
}  // namespace ui::zorvik

namespace legacy {

class ExchangeOfferView;

// The trader's offer. The player accepts or refuses it, or hears that they have too little, or that it came to nothing.
class TraderExchangeScreenUI final : public ui::zorvik::ZorvikScreenUI {
 public:
  static constexpr std::string_view Template = "legacy/trader/Exchange";

  struct Ctx {
    // An exchange has failed.
    Observable<> ShowErrorScreen;
    std::function<void()> Exchange;
    Ref<ReadOnlyProperty<bool>> HasEnoughCoins;
    Ref<ReadOnlyCollection<ExchangeOffer>> Offers;
  };

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  using UIElement::Init;
  // Once, before it is first shown.
  void Init(Ctx ctx);

 private:
  void RefreshState(bool hasEnoughCoins);
  void ShowOnly(const Ref<SceneObject>& group);
  void SetChoiceInteractable(bool isInteractable);
  void Exchange();
  void Reject();
  void EarnMore();
  void SetupForError();
  void GoBack();

  Ctx _ctx;
  Ref<ui::zorvik::CommonButton> _exchangeButton, _rejectButton, _earnMoreButton, _backButton;
  Ref<ui::zorvik::LoadingSpinner> _exchangeSpinner;
  // One at a time.
  Ref<SceneObject> _exchangeGroup, _earnMoreGroup, _failedGroup;
  Ref<Graphic> _failedBackground;
  Ref<ExchangeOfferView> _offer;
};

}  // namespace legacy
