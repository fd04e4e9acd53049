#pragma once

#include "engine/math/Vector.h"
#include "game/minigames/match3/config/ChipVariant.h"
#include "game/minigames/match3/config/TaskType.h"

namespace match3 {

// Events and requests: each is an entity of its own, and whoever consumes one removes it.

// The one that has several readers. It is removed for them near the end of the frame.
struct ChipDestroyedGameEvent {
  std::optional<int> Count;
  match3::TaskType TaskType = match3::TaskType::None;
  std::optional<IntVec2> Coord;
};

// The player has spent a move.
struct UserStepAppliedEvent {};

// A goal has been reached.
struct TaskAccomplishedEvent {};

// An open goal has come one nearer.
struct AirplaneTaskDestroyEvent {
  match3::TaskType TaskType = match3::TaskType::None;
};

// A match leaves a bonus.
struct BonusSpawnComp {
  IntVec2 Position{0, 0};
  Ref<ChipVariant> BonusSource;
};

// Two bonuses were swapped into each other.
struct SuperBonus {
  IntVec2 Coord{0, 0};
  std::string MainType, SecondaryType;
};

// The player has picked a cell, or none.
struct SelectionFrameComp {
  std::optional<IntVec2> Pos;
};

struct CameraShakeReq {
  float Intensity = 0;
  // Of each of its five swings.
  float Duration = 0;
  float DelaySec = 0;
};

}  // namespace match3
