#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/board/EffectPool.h"
#include "game/minigames/match3/board/IAudio.h"
#include "game/minigames/match3earlier/blockers/SpawnerLockedCell.h"
#include "game/minigames/match3earlier/matching/DestroyPieces.h"

namespace minigames::match3earlier {

// Wears blockers down by whatever is destroyed on them or beside them, and lets carpet spread:
//
// | blocker   | a match on it  | a bonus or booster on it | a piece beside it goes |
// |-----------|----------------|--------------------------|------------------------|
// | box       | can't be       | a hit                    | a hit                  |
// | infection | can't be       | a hit                    | a hit                  |
// | tape      | a hit          | a hit                    |                        |
// | plaster   | can't be       | a hit                    | its last hit           |
// | stucco    | a hit          | a hit                    |                        |
// | carpet    | takes it along | takes it along           |                        |
//
// What lies under another kind of blocker does nothing to those beside it.
class BlockerDamage final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<match3earlier::Board> Board;
    Ref<SpawnerLockedCell> Blockers;
    Ref<DestroyPieces> Destroyer;
    Ref<LevelChannels> Channels;
    Ref<BoardTemplates> Templates;
    Ref<match3::EffectPool> Effects;
    Ref<match3::IAudio> Audio;
  };

  explicit BlockerDamage(Ctx ctx);

 private:
  void HandlePiecesGroupDestroyed(const DestroyPieces::Group& group);
  void HandleSinglePieceDestroyed(const DestroyPieces::Hit& hit);
  void HitNeighbours(const DestroyPieces::Hit& hit);
  bool IsHitFromBeside(const AbstractCellBlocker& blocker, LockCellType under) const;
  void SpawnCarpet(const DestroyPieces::Group& group);
  void LayCarpet(IntVec2 coord);

  // Once all of the group have been looked at.
  void HitLater(const Ref<AbstractCellBlocker>& blocker);
  void TakeHit(const Ref<AbstractCellBlocker>& blocker);
  void ShowHit(const AbstractCellBlocker& blocker);

  Ctx _ctx;
};

}  // namespace minigames::match3earlier
