#pragma once

#include "engine/math/Vector.h"
#include "game/minigames/match3/board/BoardSystem.h"
#include "game/minigames/match3/board/CellGrid.h"
#include "game/minigames/match3/board/SwapTrackSystem.h"

namespace match3 {

// Sends the chips of a swap on their way, and exchanges them on the board once they have arrived.
class ChipSwapSystem final : public BoardSystem {
 public:
  using BoardSystem::BoardSystem;

  // Does nothing while another swap is under way.
  void Swap(IntVec2 from, IntVec2 to, bool booster);

  void Run() override;

 private:
  void Begin(const Cell& first, const Cell& second);
  bool IsStuck(const Cell& cell) const;

  SwapTrackSystem& _track = *_level.SwapTrack;
};

}  // namespace match3
