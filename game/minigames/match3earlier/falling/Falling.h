#pragma once

#include "engine/random/Random.h"
#include "engine/streams/Subject.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3earlier/falling/FallStep.h"
#include "game/minigames/match3earlier/matching/DestroyPieces.h"

namespace minigames::match3earlier {

// Lets new pieces in, lets all fall cell by cell until they land, and tells when the board has come to rest.
class Falling final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<match3earlier::Board> Board;
    Ref<SpawnPiece> Pieces;
    Ref<DestroyPieces> Destroyer;
    // The same seed and touches bring the same pieces.
    int Seed = 0;
  };

  explicit Falling(Ctx ctx);

  // In seconds since a piece came in or a group was destroyed.
  float ElapsedTime() const { return _elapsedTime; }
  // Once after each change, when the board has been at rest for a moment: time to see whether there is still a move.
  Observable<> Settled() const { return _settled; }
  // For changes that it can't know of.
  void TellWhenSettled() { _isChanged = true; }

  // Before the piece looks for a match.
  Observable<Ref<GamePiece>> Landed() const { return _landed; }
  // A piece begins to pass a portal.
  Observable<Teleport> PortalPassed() const { return _portalPassed; }

  // Nothing comes in or falls, as while the pieces are shuffled.
  bool IsPaused = false;

 private:
  void Update();
  void LetPiecesIn();
  PieceType GetRandomPiece();
  // Answers whether it goes on.
  bool TryStep(const Ref<GamePiece>& piece);
  void Go(const Ref<GamePiece>& piece, const Ref<Tween>& way);
  Ref<Tween> WayThrough(const Teleport& portal, const Ref<GamePiece>& piece, float duration);
  void Land(const Ref<GamePiece>& piece);
  void Touch();

  Ctx _ctx;
  const std::vector<IntVec2> _entrances;
  // By their types.
  const std::vector<DropChance> _drops;
  Random _rand;
  float _elapsedTime = 0;
  bool _isChanged = true;
  Subject<> _settled{this};
  Subject<Ref<GamePiece>> _landed{this};
  Subject<Teleport> _portalPassed{this};
};

}  // namespace minigames::match3earlier
