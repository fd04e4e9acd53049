/*
 * Leads from a season's popup to what its button promises. For the snowman the popup is hidden and
 * closed before the camera flies; for the partners and the games it makes room and is given the
 * change of state to do then.
 */
#include "game/legacy/seasons/screens/SeasonalWays.h"

#include "game/core/graph/StateMachine.h"
#include "game/legacy/camera/FocusControl.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/partners/landing/ServiceLandingPopupUI.h"
#include "game/legacy/regions/SpotsController.h"
#include "game/legacy/seasons/screens/SeasonalScreenUI.h"
#include "game/ui/zorvik/screens/popup/ZorvikPopupScreen.h"

namespace legacy {

using core::graph::StateMachine;

namespace {

void ShowServices() {
  // Set before the state changes, so the landing knows its origin when it opens.
  TheScreen<ServiceLandingPopupUI>()->CameFrom = ServiceLandingPopupUI::From::UserMenu;
  StateMachine::ChangeState("landing_service_show");
}

void ShowGames() {
  TheScreen<MainMenuUI>()->PlayShowAnimation(MSElementType::Resources | MSElementType::Glintra);
  StateMachine::ChangeState("mini_games_screen_show");
}

void FlyToSnowman() {
  constexpr float Distance = 500, Time = 0.5f;
  auto& spots = SpotsController::Instance()->Spots();
  auto snowman = spots.find("snowman");
  // A map without a snowman leaves the camera where it is.
  if (snowman != spots.end()) The<FocusControl>().FocusOnSpot(snowman->second, Distance, Time);
}

}  // namespace

void Follow(SeasonalWay way, SeasonalScreenUI& popup) {
  if (way == SeasonalWay::Snowman) {
    popup.Screen()->PlayHideAnimation({}, OnBehalfOf(&popup, [&popup] {
                                        // The callback is emptied before the popup closes by
                                        // default, so nothing else follows but the flight.
                                        popup.Screen()->SetCloseCallback({});
                                        popup.OnCloseCallbackDefault();
                                        FlyToSnowman();
                                      }));
    return;
  }
  // Whatever isn't Services ends up at the games here.
  auto then = way == SeasonalWay::Services ? &ShowServices : &ShowGames;
  popup.GetScreen<ui::zorvik::ZorvikPopupScreen>()->MakeRoom(then);
}

}  // namespace legacy
