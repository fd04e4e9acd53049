#pragma once

#include "engine/math/Vector.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/board/CellGrid.h"

namespace match3 {

// Ordinary play. A swipe or two taps swap neighbours; two taps on a bonus set it off.
class UserStandardInputSystem final : public BoardSystem {
 public:
  explicit UserStandardInputSystem(const LevelCtx& level);

  void OnCellTap(IntVec2 coord);
  void OnCellDown(IntVec2 coord) { _firstCellDragged = coord; }
  // Nothing while the finger is beside the board.
  void OnCellDrag(std::optional<IntVec2> coord);
  void ForgetSwipe() { _firstCellDragged.reset(); }
  void Suspend();

  void Run() override;

 private:
  void SetFirstCellPicked(std::optional<IntVec2> coord);
  void TrySwap(IntVec2 from, IntVec2 to);
  bool MayBeSwapped(IntVec2 from, IntVec2 to) const;
  void TryActivate(const Cell& cell);
  bool MayBeActivated(const Cell& cell) const;

  std::optional<IntVec2> _firstCellPicked, _firstCellDragged;

  // For developers: a random cell and one of its neighbours are tapped in turns, one in every frame.
  bool _isTapBombing = false;
  IntVec2 _testTapCoord{0, 0};
};

}  // namespace match3
