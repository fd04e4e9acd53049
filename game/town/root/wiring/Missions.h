/*
 * What the missions share with the rest of the town, and the two functions that wire them.
 */
#pragma once

#include "game/core/entity/Topic.h"
#include "game/data/player/MainScreen.h"

namespace town::missions {
class MissionsEntity;
}

namespace town::wiring {

class Town;

struct SharedMissions : Topic {
  Ref<Command<>> OpenMissions = Share();
  Ref<Command<std::string, bool>> OpenMissionCard = Share();
  Ref<Command<int64_t>> MissionAccomplished = Share();
  Ref<Command<data::NotificationBadges>> UpdateMissionsNotifications = Share();
  Ref<Property<int>> MissionsCount = Share();
  Ref<Property<bool>> HasCompletedMissions = Share();
  Ref<Property<bool>> HasNewMissions = Share();
  Ref<Command<int64_t>> OpenMissionsDetails = Share();
  Ref<Command<>> ForceUpdateMissions = Share();
  // While this holds a command, the buttons of all cards execute that instead.
  Ref<Property<Ref<Command<>>>> MissionDetailsButtonOverride = Share();
  // Null until AddMissions has run. The guided steps bind AwaitMissions and FindByBusinessId to
  // it, so they have to be added later.
  Ref<missions::MissionsEntity> Entity;
};

void AddMissions(Town& town);
void FollowPointsEarnedOutside(Town& town);

}  // namespace town::wiring
