#pragma once

#include "journeys/player/Player.h"

// What many journeys do in the town on their way to what they are about.
namespace journeys {

// Until the HUD is there and at rest.
void WaitForTheTown(Player& player);

// From the HUD, by the part of a link that follows "solvarn://game/".
void FollowLink(Player& player, const std::string& path);
// Its card in the shop.
void OpenOffer(Player& player, int id);
void OpenMissionList(Player& player);

// By the backend's count: "Coins", "Birds", "Fish" or "Points".
int Owned(Player& player, const char* currency);
int EnergyOf(Player& player);

}  // namespace journeys
