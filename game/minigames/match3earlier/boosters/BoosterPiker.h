#pragma once

#include "game/minigames/match3earlier/boosters/BoosterEffect.h"
#include "game/minigames/match3earlier/matching/DestroyPieces.h"

namespace minigames::match3earlier {

// Does what the booster in hand does to the cell on which it is used: the eraser hits that cell, the brush its whole
// row and column. The hook only takes hold here; `PickerTile` swaps.
class BoosterPiker final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<match3earlier::Board> Board;
    Ref<DestroyPieces> Destroyer;
    Ref<LevelChannels> Channels;
    Ref<match3::StaticDataListBooster> Boosters;
    Ref<BoosterEffect> Effects;
  };

  explicit BoosterPiker(Ctx ctx);

 private:
  void ActivateBooster(IntVec2 cell);
  void SpendBooster(match3::BoosterType type);

  // Not where it would be wasted.
  bool CanErase(IntVec2 cell) const;
  void DestroyCell(IntVec2 cell, float destroyTime);
  void DestroyRowColumn(IntVec2 cell, float destroyTime);
  // The nearest first.
  MatchFinder::Cells GetBrushCells(IntVec2 cell, IntVec2 direction) const;
  void MarkCarpet(const MatchFinder::Cells& line, bool isOnCarpet);

  Ctx _ctx;
};

}  // namespace minigames::match3earlier
