/*
 * Puts the trader together from smaller logics that share the properties and collections of the
 * context. One keeps track of whether the trader is there, one loads the offers, one carries out
 * the exchange and one sets up the ship in the scene. What is left here is reacting to commands
 * and taps: opening the exchange screen, opening the page and moving the camera.
 */
#include "game/legacy/trader/TraderEntity.h"

#include "engine/tasks/UntilAnswered.h"
#include "engine/tasks/Waits.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/host/older/WebPage.h"
#include "game/legacy/camera/FocusControl.h"
#include "game/legacy/config/urls/TovnikUrlsEntity.h"
#include "game/legacy/regions/SpotsController.h"
#include "game/legacy/seasons/screens/SeasonalStates.h"
#include "game/legacy/trader/TraderAvailabilityLogic.h"
#include "game/legacy/trader/TraderExchangeLogic.h"
#include "game/legacy/trader/TraderOffersRequestLogic.h"
#include "game/legacy/trader/TraderSceneViewSetupLogic.h"
#include "game/legacy/trader/screens/TraderStates.h"

namespace legacy {

namespace {

// In seconds: until the menu has gone, and until the camera is there.
constexpr float PopupCloseTime = 0.55f, FocusTime = 0.78f;
constexpr float FocusDistance = 600, FocusMoveTime = 0.5f;
// Added by the focus control call in FocusOnSpot, together with the distance and the move time
// above.
constexpr Vec3 FocusOffset(2, -10, 0);

}  // namespace

TraderEntity::TraderEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, New<TraderAvailabilityLogic>({
                  .TraderLandingId = TraderLandingId,
                  .SeasonalEvents = _ctx.SeasonalEvents,
                  .IsTraderActive = _ctx.IsTraderActive,
                  .TraderSeasonalBusinessId = _seasonalBusinessId,
              }));
  AddExchange();
  AddShip();
  AddTo(this, _ctx.FocusOnSpotCmd.Subscribe([this](const auto& onComplete) { FocusOnSpot(onComplete); }));
}

void TraderEntity::AddExchange() {
  // Made before the exchange logic, which loads offers through it.
  _offers = AddTo(this, New<TraderOffersRequestLogic>({_ctx.ExchangeOffers, _ctx.HasExchangeOffers}));
  _exchange = AddTo(this, New<TraderExchangeLogic>({
                              .ExchangeOffers = _ctx.ExchangeOffers,
                              .Exchange = _ctx.Exchange,
                              .HasEnoughCoins = _ctx.HasEnoughCoins,
                              .ShowErrorScreen = _ctx.ShowErrorScreen,
                              .LoadOffers = [this] { return _offers->LoadOffers(); },
                          }));
  AddTo(this, _ctx.ShowExchangeScreen.Subscribe([this] { ShowExchangeScreen(); }));
  // Only the first time the trader becomes active starts this loading; later loads come from the
  // exchange.
  AddTo(this, _ctx.IsTraderActive->Where([](bool isActive) { return isActive; }).First().Subscribe([this] {
    UntilAnswered(*this, [this] { return _offers->LoadOffers(); });
  }));
}

void TraderEntity::AddShip() {
  // The lambdas hold the loader itself and not this entity. Both use the same key, so what is
  // unloaded is what was loaded.
  auto loader = _ctx.AssetLoader;
  AddTo(this, New<TraderSceneViewSetupLogic>({
                  .TraderSceneView = _ctx.TraderSceneView,
                  .GetTemplateAsync = [loader] { return content::LoadOrForget<SceneObject>(loader, ShipKey); },
                  .UnloadTemplate = [loader] { loader->UnloadAsset(ShipKey); },
                  .IsFeatureEnabled = _ctx.IsFeatureEnabled,
              }));
  AddTo(this, _ctx.TapPerform.Subscribe([this](const Ref<Object>& tapped) {
    // The stream carries whatever was tapped, and other objects are passed over.
    if (tapped.As<TraderHouseView>()) OnShipTapped();
  }));
}

// A page tells of the trader. While they are there, their popup waits behind it.
void TraderEntity::OnShipTapped() const {
  // The popup and the report are only for an active trader, while the page opens either way.
  if (_ctx.IsTraderActive->Value()) {
    SeasonalShowState::EnterToState(TraderLandingId, _seasonalBusinessId->Value());
    SendBasicAnalyticsEvent(The<analytics::AnalyticsApi>(), analytics::AnalyticsEvents::trader_tapped);
  }
  host::OpenWebPage(TovnikUrlsEntity::Urls()->UniversalEventUrl);
}

void TraderEntity::ShowExchangeScreen() const {
  // CheckOffer reads the first offer, so there has to be one.
  if (_ctx.ExchangeOffers->Count() == 0) return;
  // Comes before the state changes, so the screen opens with HasEnoughCoins already worked out.
  _exchange->CheckOffer();
  SeasonalToTraderExchangeState::EnterToState(TraderLandingId, _seasonalBusinessId->Value());
}

Task<> TraderEntity::FocusOnSpot(std::function<void()> onComplete) {
  co_await Delay(PopupCloseTime);
  if (IsDisposed()) co_return;
  auto& spots = SpotsController::Instance()->Spots();
  auto spot = spots.find(TraderId);
  if (spot == spots.end()) {
    Log::Error("There is no spot for the trader");
    // The callback is still made, so whoever waits for the camera is not left waiting.
    co_return TryInvoke(onComplete);
  }
  The<FocusControl>().FocusOnSpot(spot->second, FocusDistance, FocusMoveTime, FocusOffset);
  co_await Delay(FocusTime);
  // The entity may have been disposed during the wait, and then nobody is called back.
  if (!IsDisposed()) TryInvoke(onComplete);
}

}  // namespace legacy
