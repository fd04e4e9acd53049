#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3earlier/board/LevelChannels.h"
#include "game/minigames/match3earlier/falling/Falling.h"

namespace minigames::match3earlier {

// Lets a block out that has fallen, or was swapped, to where it can fall no further. One that the level has put there
// waits until it is moved.
class BlockExits final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<match3earlier::Board> Board;
    Ref<DestroyPieces> Destroyer;
    Ref<match3earlier::Falling> Falling;
    Ref<LevelChannels> Channels;
  };

  explicit BlockExits(Ctx ctx);

 private:
  void TryDestroy(const Ref<GamePiece>& piece);

  Ctx _ctx;
};

}  // namespace minigames::match3earlier
