#pragma once

#include "game/minigames/match3earlier/board/Board.h"
#include "game/minigames/match3earlier/board/BoardTemplates.h"

namespace minigames::match3earlier {

// Makes the pieces, and first of all those with which the level begins.
class SpawnPiece final : public Object {
 public:
  struct Ctx {
    Ref<match3earlier::Board> Board;
    Ref<BoardTemplates> Templates;
    Ref<Transform> Parent;
  };

  explicit SpawnPiece(Ctx ctx);

  // In place of whatever the board has there. Throws when there is no template.
  Ref<GamePiece> Spawn(PieceType type, IntVec2 coord);

 private:
  Ctx _ctx;
};

}  // namespace minigames::match3earlier
