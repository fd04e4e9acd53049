#pragma once

#include "game/api/rewards/ProgressData.h"
#include "game/ui/zorvik/scroll/PaginatorData.h"

namespace tools::widgets {

// One of the player's levels, as a page of the lists that show it.
class LevelPage final : public ui::zorvik::PaginatorData {
 public:
  LevelPage(int index, api::ProgressData level) : PaginatorData({index, index}), Level(std::move(level)) {}

  bool IsReached() const { return !Level.Blocked && Level.Progress >= 1; }
  // 1 in the middle of the list, 0 beside it.
  float Nearness() const { return IsShown() ? PositionFactor() : 0; }

  api::ProgressData Level;
};

}  // namespace tools::widgets
