#pragma once

#include "game/minigames/match3/boosters/BoosterSystem.h"
#include "game/minigames/match3/boosters/HookFx.h"
#include "game/minigames/match3/chips/ChipSwapSystem.h"

namespace match3 {

// The hook: grabs a chip and swaps it with a neighbour, which needs no match and costs no move.
class HookBoosterSystem final : public BoosterSystem {
 public:
  HookBoosterSystem(const LevelCtx& level, Ctx ctx, Ref<ChipSwapSystem> swaps);

  // Its turn comes after that of the swaps.
  void Run() override;

 private:
  struct CaptureState {
    IntVec2 Coord{0, 0};
    EcsEntity Chip;
    Ref<HookFx> Fx;
    // Where a swipe takes the chip, and when the hook will have got hold of it.
    std::optional<std::pair<IntVec2, double>> Pull;
    bool HasAskedForSwap = false;
  };

  bool IsTarget(IntVec2 coord) const override { return _grid.ChipAt(coord) && !_board.IsCellBlocked(coord); }
  void OnTargetTapped(IntVec2 coord) override { _capture ? AskForSwap(coord) : Grab(coord); }
  void OnDeactivated() override;

  void CellSwipe(IntVec2 from, IntVec2 step);
  void Grab(IntVec2 coord);
  void AskForSwap(IntVec2 to);
  Task<> FollowSwap();

  Ref<ChipSwapSystem> _swaps;
  std::optional<CaptureState> _capture;
};

}  // namespace match3
