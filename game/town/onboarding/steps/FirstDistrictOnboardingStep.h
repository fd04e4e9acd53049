/*
 * Declares a guided step that reaches the map, the prices and the HUD through the callbacks,
 * streams and properties handed to it in `Ctx`. `Run` is the entry, with the greeting and the
 * placement split off into tasks of their own.
 */
#pragma once

#include "game/town/attractions/architect/IArhitector.h"
#include "game/town/map/purchasing/PurchaseConfig.h"
#include "game/town/onboarding/steps/OnboardingStep.h"
#include "game/town/shop/cards/CardData.h"

namespace town::onboarding {

// The architect greets the player and has them place their first district.
class FirstDistrictOnboardingStep final : public OnboardingStep {
 public:
  struct Ctx {
    Basics Step;
    std::function<bool()> HasRegularDistrict;
    // The answer may be an empty optional, so it has to be checked before a card is taken from it.
    std::function<Task<std::optional<shop::CardData>>()> GetFirstRegularDistrictData;
    std::function<bool(const shop::CardData&)> CanAfford;
    std::function<void(const map::PurchaseConfig&)> PurchaseMapItem;
    std::function<bool()> IsMapBusy;
    std::function<void(const shop::CardData&)> BookPrice;
    Ref<attractions::IArhitector> Arhitector;
    Observable<> RewardReceived;
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle, IsAdmiring;
    Ref<Command<RouteState>> SetCustomHudRouteState;
  };

  explicit FirstDistrictOnboardingStep(Ctx ctx);

  Task<> Run() override;

 private:
  Task<> Greet();
  // Taken by value, since a coroutine then keeps its own copy of the card across its waits.
  Task<> PlaceDistrict(shop::CardData card);
  Task<> Pause(float seconds);

  Ctx _ctx;
  bool _isPurchaseConfirmed = false;
};

}  // namespace town::onboarding
