#pragma once

#include "engine/tweens/Tween.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3earlier/board/LevelChannels.h"
#include "game/minigames/match3earlier/falling/Falling.h"

namespace minigames::match3earlier {

// When the player has done nothing for a while, lets the piece of a good move lean to where it could go, and those
// pulse that it would match with.
class StepHint final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<match3earlier::Board> Board;
    Ref<DestroyPieces> Destroyer;
    Ref<match3earlier::Falling> Falling;
    Ref<LevelChannels> Channels;
  };

  explicit StepHint(Ctx ctx);

 private:
  struct Move {
    IntVec2 From{0, 0}, To{0, 0};
    // Beside the one that moves.
    MatchFinder::Cells Matched;
  };

  void Update();
  std::optional<Move> FindMove() const;
  void Play(const Move& move);
  void Stop();

  Ctx _ctx;
  float _idleTime = 0;
  Ref<GamePiece> _leaning;
  std::vector<Ref<GamePiece>> _pulsing;
  std::vector<Ref<Tween>> _tweens;
};

}  // namespace minigames::match3earlier
