#pragma once

#include "game/town/missions/records/QuestLog.h"

namespace town::missions {

enum class LookSize : uint8_t { Small, Detailed };

// The ids of the looks that the parts of a mission have. A view element such as "Small_Fill_Type_BIRDS" overrides one.
struct MissionLookIds {
  // `iconKey` is that of the item that the mission shows, or empty.
  static MissionLookIds Of(const QuestLogMission& mission, std::string_view iconKey, LookSize size);

  std::string Icon, Fill, Progress, Padlock;
  // The icon of a locked mission in the list.
  bool IsIconFaded = false;
};

// The picture that a view element asks for, or nothing.
std::string GetViewElementAssetKey(const QuestLogMission& mission);

}  // namespace town::missions
