/*
 * Moves through the town by taps and deep links, with fixed pauses after the waits, and takes
 * amounts from the backend's state instead of the screen.
 */
#include "journeys/player/Town.h"

namespace journeys {

void WaitForTheTown(Player& player) {
  player.WaitFor("Hud/Shop");
  player.Wait(2s);
}

void FollowLink(Player& player, const std::string& path) {
  player.WaitFor("Hud/Player");
  player.Wait(1s);
  player.Host().SendDeepLink("solvarn://game/" + path);
}

void OpenOffer(Player& player, int id) { FollowLink(player, fmt::format("shopCard/{}", id)); }

void OpenMissionList(Player& player) {
  player.Tap("Hud/Missions/Button");
  player.WaitFor("Missions/Daily");
  player.Wait(1s);
}

int Owned(Player& player, const char* currency) { return player.Servers().State()["Wallet"][currency]; }

int EnergyOf(Player& player) { return player.Servers().State()["Energy"]["Amount"]; }

}  // namespace journeys
