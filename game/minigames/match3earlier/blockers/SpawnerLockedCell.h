#pragma once

#include "game/minigames/match3earlier/board/Board.h"
#include "game/minigames/match3earlier/board/BoardTemplates.h"

namespace minigames::match3earlier {

// Makes the blockers, and first of all those with which the level begins.
class SpawnerLockedCell final : public Object {
 public:
  struct Ctx {
    Ref<match3earlier::Board> Board;
    Ref<BoardTemplates> Templates;
    Ref<Transform> Parent;
  };

  explicit SpawnerLockedCell(Ctx ctx);

  // In place of whatever blocker is there. It is whole unless told otherwise.
  Ref<AbstractCellBlocker> Spawn(IntVec2 coord, LockCellType kind, std::optional<int> hitsLeft = {});

 private:
  Ctx _ctx;
};

}  // namespace minigames::match3earlier
