#pragma once

#include "engine/streams/Collection.h"
#include "engine/streams/Command.h"
#include "game/legacy/seasons/SeasonalEventCtx.h"
#include "game/legacy/trader/ExchangeOffer.h"

namespace content {
class KeyedAssetLoader;
}

namespace legacy {

class TraderExchangeLogic;
class TraderOffersRequestLogic;
class TraderSceneView;

// The trader, whose ship moors in the bay: what they have, whether they are there, and the way to them.
class TraderEntity final : public BaseDisposable {
 public:
  // Their spot on the map, and the landing of their seasons.
  static constexpr auto TraderId = "trader", TraderLandingId = "trader";
  static constexpr auto ShipKey = "event/seller_ship";

  struct Ctx {
    Ref<legacy::TraderSceneView> TraderSceneView;
    Ref<ReadOnlyCollection<SeasonalEventCtx>> SeasonalEvents;
    Ref<Property<bool>> IsTraderActive;
    Observable<Ref<Object>> TapPerform;
    Ref<content::KeyedAssetLoader> AssetLoader;
    // Calls back when the camera has arrived.
    Observable<std::function<void()>> FocusOnSpotCmd;
    Observable<> ShowExchangeScreen;
    Ref<Collection<ExchangeOffer>> ExchangeOffers;
    Ref<Property<bool>> HasExchangeOffers;
    Observable<> Exchange;
    Ref<Property<bool>> HasEnoughCoins;
    std::function<void()> ShowErrorScreen;
    // Of the ship alone.
    Ref<ReadOnlyProperty<bool>> IsFeatureEnabled;
  };

  explicit TraderEntity(Ctx ctx);

 private:
  void AddExchange();
  void AddShip();
  void OnShipTapped() const;
  void ShowExchangeScreen() const;
  Task<> FocusOnSpot(std::function<void()> onComplete);

  const Ctx _ctx;
  const Ref<Property<std::string>> _seasonalBusinessId = AddTo(this, New<Property<std::string>>());
  Ref<TraderOffersRequestLogic> _offers;
  Ref<TraderExchangeLogic> _exchange;
};

}  // namespace legacy
