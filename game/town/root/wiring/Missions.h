#pragma once

#include "game/data/player/MainScreen.h"
#include "game/town/root/wiring/Topic.h"

namespace town::wiring {

struct SharedMissions : Topic {
  Ref<Command<>> OpenMissions = Share();
  Ref<Command<std::string, bool>> OpenMissionCard = Share();
  Ref<Command<int64_t>> MissionAccomplished = Share();
  Ref<Command<data::NotificationBadges>> UpdateMissionsNotifications = Share();
  Ref<Property<int>> MissionsCount = Share();
  Ref<Property<bool>> HasCompletedMissions = Share();
  Ref<Property<bool>> HasNewMissions = Share();
};

}  // namespace town::wiring
