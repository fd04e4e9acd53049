/*
 * Drives the older town: waits for its map, its menus and its arcade games, opens a season's game,
 * and has the town reload or sign out by publishing a message. The waits ask the scene or the
 * state machine and go through the player, so they give up when its patience ends. KnowTheSeasons
 * stands apart: it needs only the servers and the preferences, and the player calls it before the
 * game starts.
 */
#include "journeys/player/RegionMap.h"

#include "engine/draw/Camera.h"
#include "engine/files/Preferences.h"
#include "engine/streams/MessageBroker.h"
#include "game/core/graph/StateMachine.h"
#include "game/legacy/events/GameEventsPrefs.h"
#include "game/legacy/events/seasons/TovnikSeasonalEventPrefs.h"
#include "game/legacy/root/ReloadMessage.h"
#include "game/legacy/seasons/screens/SeasonalStates.h"
#include "game/minigames/frame/visit/Visit.h"

namespace journeys {

// The map only has to be in the scene, while the loading screen and the welcome must be out of
// sight.
void WaitForTheRegionMap(Player& player) {
  player.WaitUntil("the older town is there", [&] {
    return !Target("Map").FindAll().empty() && !player.SeesNow("GlobalUI/Loading") &&
           !player.SeesNow("GlobalUI/Welcome");
  });
}

void WaitForState(Player& player, const std::string& stateId) {
  player.WaitUntil("the menus are in the state " + stateId, [&] {
    // There are none on the way to another town.
    auto active = core::graph::StateMachine::GetActiveNode();
    return active && active->StateId == stateId;
  });
}

// The viewport runs from 0 to 1 both ways, so (0.55, 0.45) is in the middle, about 0.07 away from
// it, and (0.6, 0.6) at 0.14 is not.
bool IsInTheMiddle(Vec3 place) {
  Vec2 seen(Camera::Main()->WorldToViewport(place));
  return glm::distance(seen, Vec2(0.5f)) < 0.1f;
}

int CoinsShown(Player& player) { return std::atoi(player.Read("MainMenu/Resources/Coins/Count").c_str()); }

void KnowTheSeasons(Servers& servers) {
  Json list = servers.AskAsPlayer(HttpMethod::Get, "v1/seasonal-events/main");
  std::string user = servers.AskAsPlayer(HttpMethod::Get, "v1/user")["id"];
  legacy::TovnikSeasonalEventPrefs known(user);
  for (auto& season : list["events"]) {
    // One that hasn't begun would be taken for one that is over, and those of the present town have no end.
    if (season["startAt"] > list["currentTimestamp"] || !season.contains("endAt")) continue;
    known.Complete(legacy::EventPrefKeys::SeasonalOpen,
                   {season["seasonalBusinessId"], season["landingId"], fmt::to_string(season["endAt"].get<int64_t>())});
  }
  The<Preferences>().Save();
}

void WaitForAnArcadeGame(Player& player) {
  player.WaitUntil("the game is there",
                   [&] { return minigames::frame::Visit::Current() && !player.SeesNow("GlobalUI/Loading"); });
}

void PlayForASeason(Player& player, const std::string& game, const std::string& season) {
  WaitForState(player, "main_screen_idle");
  legacy::SeasonalShowState::EnterToState(game, season);
  WaitForState(player, "seasonal_idle");
  player.Tap("Season/Play");
  WaitForAnArcadeGame(player);
}

void TapSubscribe(Player& player, const std::string& menu) {
  std::string button = menu + "/Subscribe";
  // Scrolls six times at most and stops once the button is seen. If it never comes, the tap below
  // waits and gives up with the reason.
  for (int i = 0; i < 6 && !player.SeesNow(button); ++i) {
    player.Drag(menu + "/Scroll", {0, 250});
    player.Wait(1s);
  }
  player.Tap(button);
}

void ReloadTheRegionMap(Player& player) {
  The<MessageBroker>().Publish(legacy::ReloadMessage{});
  // The loading screen has to come before its end is awaited: right after the message the old map
  // is still there, and WaitForTheRegionMap could be content with that one.
  player.WaitFor("GlobalUI/Loading");
  WaitForTheRegionMap(player);
}

void LogOutOfTheRegionMap(Player& player) {
  The<MessageBroker>().Publish(legacy::ReloadMessage{.LogOut = true});
  player.WaitFor("Welcome/Button");
}

void SignInAs(Player& player, const char* name) {
  player.Tap("Welcome/Button");
  player.Tap(Text(name).In("SignedOut"));
}

}  // namespace journeys
