#pragma once

#include "game/town/missions/records/QuestLog.h"

namespace town::missions {

constexpr auto CompletedGroupName = "Completed";

// Missions that stand together under one title.
struct MissionSection {
  std::string Name;
  int FirstIndex = 0, Size = 0;
};

// Of missions in the order in which they are shown.
std::vector<MissionSection> SectionsOf(const std::vector<QuestLogMission>& missions);

}  // namespace town::missions
