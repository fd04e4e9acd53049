/*
 * Connects the trader's ship, its screens and the seasonal events through the properties and
 * commands of SharedTrader. The entity is added at once, but the screens are set up only when the
 * trader becomes active. From then on, a button on a screen executes a shared command, and the
 * entity holds the other end of it.
 */
#include "game/legacy/scene/wiring/Trader.h"

#include "engine/scene/World.h"
#include "game/legacy/menus/ShowMenu.h"
#include "game/legacy/scene/wiring/RegionMap.h"
#include "game/legacy/seasons/SeasonalEventsController.h"
#include "game/legacy/seasons/screens/SeasonalEventScreens.h"
#include "game/legacy/trader/TraderEntity.h"
#include "game/legacy/trader/TraderSceneView.h"
#include "game/legacy/trader/screens/TraderExchangeScreenUI.h"
#include "game/legacy/trader/screens/TraderPopupUI.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"

namespace legacy::wiring {

namespace {

// From the screen that tells of the trader, the camera goes to the ship.
void GoToShip(const Ref<Command<std::function<void()>>>& focusOnSpot) {
  TheSeasonalScreen<SeasonalOpenEventUI>(TraderEntity::TraderLandingId, "")->Screen()->PlayHideAnimation();
  // BackToTown is handed over and not called here, so it waits until the camera has arrived.
  focusOnSpot->Execute(&BackToTown);
}

void AddTraderMenus(const SharedTrader& trader) {
  // The commands run in both directions. Exchange is something to execute for the screen, while
  // the entity gets the command itself; with ShowErrorScreen it is the other way round.
  TheScreen<TraderExchangeScreenUI>()->Init({
      .ShowErrorScreen = trader.ShowErrorScreen,
      .Exchange = Executes(trader.Exchange),
      .HasEnoughCoins = trader.HasEnoughCoins,
      .Offers = trader.Offers,
  });
  auto popup = TheSeasonalScreen<BaseSeasonalPopupUI>(TraderEntity::TraderLandingId, "");
  // The lookup gives the base type of seasonal popups, and Initialize with these fields belongs to
  // the trader's own.
  popup.As<TraderPopupUI>()->Initialize({
      .ShowExchangeScreen = Executes(trader.ShowExchangeScreen),
      .IsTraderActive = trader.IsActive,
      .HasTraderOffers = trader.HasOffers,
  });
  TheSeasonalScreen<SeasonalOpenEventUI>(TraderEntity::TraderLandingId, "")
      ->SetButtonHandler([focusOnSpot = trader.FocusOnSpot] { GoToShip(focusOnSpot); });
}

}  // namespace

void AddTrader(RegionMap& map) {
  auto& trader = map.Trader;
  // First ends the subscription after one true, so a trader who leaves and comes back doesn't set
  // up the screens twice. The lambda refers to the trader inside the map, which also keeps the
  // subscription.
  map.Keep(trader.IsActive->Where([](bool isActive) { return isActive; }).First().Subscribe([&trader] {
    AddTraderMenus(trader);
  }));
  map.Add<TraderEntity>({
      .TraderSceneView = The<World>().Find<TraderSceneView>(),
      .SeasonalEvents = map.SeasonalEvents->SeasonalCtxColl(),
      .IsTraderActive = trader.IsActive,
      .TapPerform = map.Input.TapPerform,
      .AssetLoader = map.Loader,
      .FocusOnSpotCmd = trader.FocusOnSpot,
      .ShowExchangeScreen = trader.ShowExchangeScreen,
      .ExchangeOffers = trader.Offers,
      .HasExchangeOffers = trader.HasOffers,
      .Exchange = trader.Exchange,
      .HasEnoughCoins = trader.HasEnoughCoins,
      .ShowErrorScreen = Executes(trader.ShowErrorScreen),
      .IsFeatureEnabled = map.GetFeatureEnabled("toggle-universal-event"),
  });
}

}  // namespace legacy::wiring
