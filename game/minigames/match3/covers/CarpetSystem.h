#pragma once

#include "engine/math/Vector.h"
#include "game/minigames/match3/board/LevelChannels.h"
#include "game/minigames/match3/bonuses/BonusActivateSystem.h"
#include "game/minigames/match3/covers/CoverSystem.h"

namespace match3 {

// The player rolls it out: a match that touches it lays it under all its chips, and a bonus carries it from a carpeted
// cell to those that it hits. It never goes away.
class CarpetSystem final : public CoverSystem {
 public:
  CarpetSystem(const LevelCtx& level, Ref<BonusActivateSystem> bonuses);

 private:
  void StartOn(const Cell& cell) override { Lay(cell.Position, 0); }

  void OnSwap(IntVec2 first, IntVec2 second, bool isByBooster);
  void OnCombination(const std::vector<IntVec2>& coords);
  void OnCube(IntVec2 start, IntVec2 coord);
  void OnRocket(RocketAffectProcess& sweep);

  // A cell that is neither blocked nor plastered. Carpet neither comes into any other nor spreads from it.
  bool IsOpen(IntVec2 coord) const;
  bool HasCarpet(IntVec2 coord) const;
  bool IsSource(IntVec2 coord) const { return IsOpen(coord) && HasCarpet(coord); }

  void EnlargeCarpet(IntVec2 from, IntVec2 to);
  void RollOut(IntVec2 coord);
  void Lay(IntVec2 coord, float showDelay);

  Ref<BonusActivateSystem> _bonuses;
  const CarpetConfig& _config = _level.Game->CarpetConfig;
};

}  // namespace match3
