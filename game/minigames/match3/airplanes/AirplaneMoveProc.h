#pragma once

#include "engine/ecs/EcsEntity.h"
#include "engine/math/Vector.h"
#include "game/minigames/match3/airplanes/AirplaneFlight.h"
#include "game/minigames/match3/views/AirplaneFxView.h"
#include "game/minigames/match3/views/SelectorView.h"

namespace match3 {

// An airplane from the moment it is set off until it lands. It is no chip, but an entity of its own.
struct AirplaneMoveProc {
  // The chip that it comes from.
  EcsEntity Airplane;
  IntVec2 StartCoord;
  double StartTime;
  AirplaneFlight Flight;
  std::string ExtraBonusId;
  // Of a group, only the first is seen on the ground.
  bool IsHiddenFx = false, IsSuperBonus = false;
  bool NoStartDamage = false;

  // A chip or a cell.
  EcsEntity Target;
  bool HasStarted = false;
  Ref<AirplaneFxView> AirplaneFx;
  Ref<SelectorView> Selector;
};

}  // namespace match3
