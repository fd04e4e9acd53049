#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3earlier/board/LevelChannels.h"
#include "game/minigames/match3earlier/falling/Falling.h"

namespace minigames::match3earlier {

// Whenever the board has settled without a move, mixes its pieces until there is one. Tells `NoMoveLeft` when that is
// no use.
class ShufflerPiece final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<match3earlier::Board> Board;
    Ref<DestroyPieces> Destroyer;
    Ref<match3earlier::Falling> Falling;
    Ref<LevelChannels> Channels;
  };

  explicit ShufflerPiece(Ctx ctx);

  bool CheckIfGamePossible() const;

 private:
  bool HasMove(MatchFinder& sketch) const;
  void ShufflePieces();
  void End();

  Ctx _ctx;
};

}  // namespace minigames::match3earlier
