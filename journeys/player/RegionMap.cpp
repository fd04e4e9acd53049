#include "journeys/player/RegionMap.h"

#include "engine/streams/MessageBroker.h"
#include "game/core/graph/StateMachine.h"
#include "game/legacy/root/ReloadMessage.h"

namespace journeys {

void WaitForTheRegionMap(Player& player) {
  player.WaitUntil("the older town is there", [&] {
    return !Target("Map").FindAll().empty() && !player.SeesNow("GlobalUI/Loading") &&
           !player.SeesNow("GlobalUI/Welcome");
  });
}

void WaitForState(Player& player, const std::string& stateId) {
  player.WaitUntil("the menus are in the state " + stateId,
                   [&] { return core::graph::StateMachine::GetActiveNode()->StateId == stateId; });
}

void ReloadTheRegionMap(Player& player) {
  The<MessageBroker>().Publish(legacy::ReloadMessage{});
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
