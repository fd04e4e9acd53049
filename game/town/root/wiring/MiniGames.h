/*
 * Commands and properties that join the mini games to the wipe, the missions and the onboarding.
 */
#pragma once

#include "game/core/entity/Topic.h"
#include "game/town/minigames/ShowMiniGamesEvent.h"
#include "game/town/minigames/WipeShowStatus.h"

namespace town::wiring {

class Town;

struct SharedMiniGames : Topic {
  Ref<Command<minigames::ShowMiniGamesEvent>> OpenMiniGames = Share();
  // By the game's id.
  Ref<Command<std::string>> StartMiniGame = Share();

  // The mini games execute this and the wipe gets it as Open; the three below are held by both.
  Ref<Command<>> OpenWipe = Share();
  Ref<Property<minigames::WipeShowStatus>> WipeShowStatus = Share();
  Ref<Command<>> Match3Wiped = Share();
  Ref<Property<int>> Match3Lvl = Share();
};

void AddMiniGames(Town& town);
void AddWipe(Town& town);

}  // namespace town::wiring
