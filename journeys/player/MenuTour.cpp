/*
 * Walks a player through the older town's menus along fixed scripts. Each script is one string of
 * steps parted by blanks: a step with a slash is tapped as a target on the screen, and one without
 * is given to the state machine as the state to change to. Each tour begins at the idle main
 * screen, so a script has to end where the menus get back to it, or the next wait gives up.
 */
#include "journeys/player/MenuTour.h"

#include <boost/algorithm/string/split.hpp>

#include "game/core/graph/StateMachine.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/partners/services/ServiceLockedPopupUI.h"
#include "game/legacy/partners/services/ServicePopupUI.h"
#include "journeys/player/RegionMap.h"

namespace journeys {

namespace {

// States that are asked for, and buttons that are pressed.
constexpr const char* Tours[] = {
    "user_screen_show user_to_reward_hint RewardHint/Primary user_to_locale LocalePopup/Close user_to_promocodes "
    "PromoCodes/Close",
    "user_screen_show user_to_land Partners/Close",
    "landing_service_show landing_to_unlocked_service service_to_reward_hint RewardHint/Primary Partner/Close "
    "landing_to_locked_service locked_service_to_place",
    "glintra_landing_screen_show GlintraLanding/Close",
    "resources_screen_show resources_to_mini_games no_action_points_idle NoEnergyDialogue/Primary games_to_reward_hint "
    "RewardHint/Primary CloseButton/Plate",
    "daily_show daily_to_reward_hint RewardHint/Primary daily_to_special_reward_hint RewardHint/Primary "
    "DailyQuests/Close",
    "daily_show daily_to_place",
};

void Take(Player& player, const std::string& step) {
  if (step.find('/') != step.npos) {
    player.Tap(step);
  } else {
    core::graph::StateMachine::ChangeState(step);
  }
  player.Wait(1s);
}

}  // namespace

void TourTheMenus(Player& player) {
  for (std::string tour : Tours) {
    WaitForState(player, "main_screen_idle");
    // The scripts name only states and buttons, so the service for either popup is chosen here,
    // ahead of the steps.
    legacy::TheScreen<legacy::ServicePopupUI>()->Choose("CHOMVEL");
    legacy::TheScreen<legacy::ServiceLockedPopupUI>()->Choose("FUVANTA");
    std::vector<std::string> steps;
    boost::split(steps, tour, [](char letter) { return letter == ' '; });
    for (auto& step : steps) Take(player, step);
  }
  WaitForState(player, "main_screen_idle");
}

}  // namespace journeys
