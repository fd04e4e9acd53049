#pragma once

#include "game/town/missions/logic/MissionsConfig.h"
#include "game/town/missions/logic/QuestButtons.h"

namespace town::missions {

// All that a row or a card shows of a mission. It is a copy, so it outlasts an update that takes the mission away.
struct MissionFace {
  QuestLogMission Mission;
  std::string HeaderKey;
  bool IsNew = false;
  MissionLook Icon, Fill, Ring, Padlock;
  // Of a picture that takes the place of the icon's own; may be empty.
  std::string PictureKey;
  QuestButton Button;
  MissionLook ButtonLook;
};

}  // namespace town::missions
