#include "game/town/missions/logic/MissionSections.h"

#include "game/data/map/Meta.h"

namespace town::missions {

std::string MissionSection::TitleKey() const {
  constexpr std::pair<const char*, const char*> Titles[] = {
      {"special", "{@ui_quests_section_special}"},  {"completed", "{@ui_quests_section_completed}"},
      {"daily", "{@ui_quests_section_daily}"},      {"weekly", "{@ui_quests_section_weekly}"},
      {"service", "{@ui_quests_section_services}"}, {"tovnik", "{@ui_quests_section_tovnik}"},
  };
  for (auto [name, title] : Titles) {
    if (data::HasTag({&Name, 1}, name)) return title;
  }
  return "";
}

std::vector<MissionSection> SectionsOf(const std::vector<QuestLogMission>& missions) {
  std::vector<MissionSection> sections;
  for (int index = 0; auto& mission : missions) {
    std::string name = mission.IsCompleted() ? CompletedGroupName : mission.MissionSpec.Section;
    if (sections.empty() || sections.back().Name != name) sections.push_back({name, index});
    ++sections.back().Size;
    ++index;
  }
  return sections;
}

}  // namespace town::missions
