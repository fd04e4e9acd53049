#pragma once

#include "game/core/entity/Topic.h"
#include "game/town/gameevents/GameEventsEntity.h"
#include "game/town/ui/UserInterfaceEntity.h"

namespace town {
class HudEntity;
}

namespace town::wiring {

class Town;

// What is on the screen, and whose turn it is.
struct SharedUi : Topic {
  Ref<UserInterfaceEntity> UiCommon;
  Ref<GameEventsEntity> GameEvents;
  Ref<HudEntity> Hud;
  // By its id; it ends when the player has closed it.
  std::function<Task<>(std::string)> ShowDialogue;

  Ref<Command<>> HideUi = Share();
  Ref<Command<>> OpenHud = Share();
  Ref<Command<RouteState>> SetCustomHudRouteState = Share();
  Ref<Command<std::string, bool>> HighlightWidget = Share();
  Ref<Command<bool>> EnableClickCatcher = Share();
  // Whether the HUD is there and at rest.
  Ref<Property<bool>> IsMainScreenIdle = Share();
  // The name of the last screen that has finished opening.
  Ref<Property<std::string>> LastScreen = Share();
  Ref<Property<bool>> IsOnboardingEnabled = Share();
};

void AddGameEvents(Town& town);
void AddUserInterface(Town& town);
void ReportLeaving(Town& town);
void AddBackplate(Town& town);
void FollowRoutes(Town& town);
void RunGameEvents(Town& town);
void QueueStartup(Town& town);
void AddHud(Town& town);
void QueueHud(Town& town);
// Opens the HUD, but leaves a screen to which the player has come back, unless an event has taken that away. It also
// leaves one that a link has opened over a HUD that was there before its turn, as a sheet on news brings it.
std::function<void()> HudUnlessTaken(Town& town);

}  // namespace town::wiring
