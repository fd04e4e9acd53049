#pragma once

#include "game/minigames/match3/board/EffectPool.h"
#include "game/minigames/match3/obstacles/JoinedPieces.h"
#include "game/minigames/match3earlier/board/Board.h"
#include "game/minigames/match3earlier/board/BoardTemplates.h"
#include "game/minigames/match3earlier/board/LevelChannels.h"

namespace minigames::match3earlier {

// Puts blockers on the board and takes them off again; first of all come those with which the level begins. Neighbours
// of some kinds are drawn as one.
class SpawnerLockedCell final : public Object {
 public:
  struct Ctx {
    Ref<match3earlier::Board> Board;
    Ref<LevelChannels> Channels;
    Ref<BoardTemplates> Templates;
    Ref<match3::EffectPool> Effects;
    Ref<Transform> Parent;
  };

  explicit SpawnerLockedCell(Ctx ctx);

  // In place of whatever blocker is there. It is whole unless told otherwise.
  Ref<AbstractCellBlocker> Spawn(IntVec2 coord, LockCellType kind, std::optional<int> hitsLeft = {});
  // The cell is free at once.
  void Remove(const Ref<AbstractCellBlocker>& blocker);

 private:
  void Put(IntVec2 coord, const Ref<AbstractCellBlocker>& blocker);
  // What an infection covers is never seen again.
  void SwallowPiece(IntVec2 coord);

  Ctx _ctx;
  std::map<LockCellType, match3::JoinedPieces> _joins;
};

}  // namespace minigames::match3earlier
