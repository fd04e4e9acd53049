#pragma once

#include "journeys/player/Player.h"

// The older town. A player's `Setup` has `IsRegionMap`.
namespace journeys {

// Until the clouds have gone.
void WaitForTheRegionMap(Player& player);
// Until its menus have come to this state.
void WaitForState(Player& player, const std::string& stateId);
// Whether the camera shows this place in the middle of the screen.
bool IsInTheMiddle(Vec3 place);
// By the counter above the main menu.
int CoinsShown(Player& player);

// Leaves nothing to be told of the seasons that the backend announces now.
void KnowTheSeasons(Servers& servers);

// Until the loading screen over it has gone.
void WaitForAnArcadeGame(Player& player);
// Opens the popup of a season over the bare town, and starts its game.
void PlayForASeason(Player& player, const std::string& game, const std::string& season);

// Wherever that is on a menu's sheet, such as "Partner".
void TapSubscribe(Player& player, const std::string& menu);

// As by the menus: loads the town anew, or has somebody else sign in.
void ReloadTheRegionMap(Player& player);
void LogOutOfTheRegionMap(Player& player);

// From the welcome, by their name on the host's list.
void SignInAs(Player& player, const char* name);

}  // namespace journeys
