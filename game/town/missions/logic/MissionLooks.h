#pragma once

#include "game/town/missions/records/QuestLog.h"

namespace town::missions {

enum class LookSize : uint8_t { Small, Detailed };

// Follows the id of an icon that is faded: that of a locked mission in the list.
constexpr std::string_view CompletedSuffix = "_Completed";

// The ids of the looks that the parts of a mission have. A view element such as "Small_Fill_Type_BIRDS" overrides one.
struct MissionLookIds {
  // `iconKey` is that of the item that the mission shows, or empty.
  static MissionLookIds Of(const QuestLogMission& mission, std::string_view iconKey, LookSize size);
  // All that a rule or a view element can ask for.
  static std::set<std::string> All();

  std::string Icon, Fill, Progress, Padlock;
};

// The picture that a view element asks for, or nothing.
std::string GetAssetKey(const QuestLogMission& mission);

}  // namespace town::missions
