#include "game/minigames/match3/bonuses/FinaleSystem.h"

namespace match3 {

FinaleSystem::FinaleSystem(const LevelCtx& level) : BoardSystem(level) {
  AddTo(this, _channels.IsGameEnd->Changes().Subscribe([this] {
    if (_channels.IsWin->Value()) SetOffBonuses();
  }));
}

Task<> FinaleSystem::SetOffBonuses() {
  // In milliseconds. The last of many must not go off on an empty screen.
  constexpr int LongestGap = 120, Duration = 700;
  std::vector<EcsEntity> bonuses;
  for (auto* cell : _grid.GetActiveCells()) {
    if (_board.IsActivatable(cell->ChipEntity)) bonuses.push_back(cell->ChipEntity);
  }
  int gap = std::min(LongestGap, Duration / std::max(1, int(bonuses.size())));
  for (auto chip : bonuses) {
    // An earlier one may have set it off, or it has moved on.
    if (auto* cell = _board.CellOf(chip)) _level.Hits->HitCell(cell->Position);
    co_await After(gap);
  }
}

}  // namespace match3
