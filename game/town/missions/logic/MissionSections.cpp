/*
 * Cuts an ordered list of missions into runs under one title, where completed missions share a
 * title whatever their own section is.
 */
#include "game/town/missions/logic/MissionSections.h"

namespace town::missions {

std::vector<MissionSection> SectionsOf(const std::vector<QuestLogMission>& missions) {
  std::vector<MissionSection> sections;
  for (int index = 0; auto& mission : missions) {
    std::string name = mission.IsCompleted() ? CompletedGroupName : mission.MissionSpec.Section;
    // Only neighbours are joined: sections A, A, B, A give three runs, with first indices 0, 2 and
    // 3 and sizes 2, 1 and 1.
    if (sections.empty() || sections.back().Name != name) sections.push_back({name, index});
    ++sections.back().Size;
    ++index;
  }
  return sections;
}

}  // namespace town::missions
