#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3earlier/board/LevelChannels.h"
#include "game/minigames/match3earlier/matching/DestroyPieces.h"

namespace minigames::match3earlier {

// Sets the goals of the level and counts what is missing of each, and the moves that are left. Pieces count as they are
// destroyed; what lies on the board is counted anew when it has changed.
class TaskDistributor final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<match3earlier::Board> Board;
    Ref<DestroyPieces> Destroyer;
    Ref<LevelChannels> Channels;
  };

  explicit TaskDistributor(Ctx ctx);

 private:
  void CountMoves();
  void Follow(const Ref<StateTask>& task);
  void FollowPlaster(const Ref<StateTask>& task);
  // What there is of it, in hits for tape and in cells for all else. Of carpet, it is what is bare.
  int CountOnBoard(match3::TaskType type) const;

  Ctx _ctx;
};

}  // namespace minigames::match3earlier
