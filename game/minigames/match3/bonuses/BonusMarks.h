#pragma once

#include "engine/math/Vector.h"
#include "game/minigames/match3/config/BonusUtils.h"

namespace match3 {

// What a bonus that was set off is to do. Each is on its chip, or on the chip that a cube or an airplane turned into
// one.

// How soon a bomb or rocket goes off.
enum class BonusActivateType { Normal, Fast, Immediate };

// Its fuse in milliseconds, and how much faster than usual it is shown.
constexpr int FuseOf(BonusActivateType type, int normal) {
  return type == BonusActivateType::Normal ? normal : type == BonusActivateType::Fast ? normal / 2 : 0;
}
constexpr float SpeedOf(BonusActivateType type) {
  return type == BonusActivateType::Normal ? 1 : type == BonusActivateType::Fast ? 2 : 10;
}

// May also be an entity of its own.
struct RocketActivateMark {
  IntVec2 Position{0, 0};
  bool Vertical = false, Horizontal = false;
  BonusActivateType ActivateType = BonusActivateType::Normal;
};

inline RocketActivateMark RocketOf(std::string_view id, IntVec2 position, BonusActivateType type) {
  return {position, BonusUtils::IsVertRocket(id), BonusUtils::IsHorRocket(id), type};
}

struct BonusCubeActivateMark {
  IntVec2 Position{0, 0};
  // The kind to aim at, unless it chooses itself; and the bonus that it was swapped with.
  std::string TargetId, ExtraBonusId;
};

struct AirplaneActivateMark {
  IntVec2 Position{0, 0};
  int Count = 1;
  // What it carries to its target.
  std::string ExtraBonus;
  bool NoStartDamage = false;
};

}  // namespace match3
