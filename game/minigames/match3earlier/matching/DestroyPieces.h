#pragma once

#include "engine/streams/Subject.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/board/IAudio.h"
#include "game/minigames/match3earlier/board/Board.h"
#include "game/minigames/match3earlier/pieces/SpawnPiece.h"

namespace minigames::match3earlier {

// A cell that is hit, and its piece if it has one: a blocker in an empty cell can be hit as well.
struct PieceEntity {
  IntVec2 Position{0, 0};
  Ref<GamePiece> Piece;
};

// The one way in which pieces are destroyed: a whole group at a time, with all who must know of it.
class DestroyPieces final : public BaseDisposable {
 public:
  using Group = std::vector<PieceEntity>;

  struct Ctx {
    Ref<match3earlier::Board> Board;
    Ref<SpawnPiece> Pieces;
    Ref<match3::IAudio> Audio;
  };

  // One of a group is hit.
  struct Hit {
    PieceEntity Entity;
    TypeDestroyPiece Cause = TypeDestroyPiece::None;
    // Of the whole group.
    const MatchFinder::Cells& Cells;
  };

  explicit DestroyPieces(Ctx ctx) : _ctx(std::move(ctx)) {}

  PieceEntity GetPieceOrEmpty(IntVec2 coord) const { return {coord, _ctx.Board->GetPiece(coord)}; }

  // Hits each of a group, and leaves the bonus that a match has earned. `cells` are all that are hit together, when
  // that is more than the group.
  void Clear(const Group& group, PieceDamageData damage, std::optional<MatchFinder::Cells> cells = {});
  // Hits one piece, with nobody told that it was.
  void Destroy(const Ref<GamePiece>& piece, PieceDamageData& damage);

  // What matches through a cell now; nothing without a match.
  Group MatchAt(IntVec2 coord) const;
  // Clears that.
  void FindMatchesAt(IntVec2 coord, PieceDamageData damage);
  // The same for all cells, when a board was laid out anew.
  void FindMatchesBeginning();

  // In this order: a group will be hit; each of it in turn; it was. `Destroyed` tells each piece that did go, which may
  // be later. It can still be seen then.
  Observable<Group> DestroyingPiecesGroup() const { return _destroyingPiecesGroup; }
  Observable<Hit> Destroying() const { return _destroying; }
  Observable<> DestroyedList() const { return _destroyedList; }
  Observable<Ref<GamePiece>> Destroyed() const { return _destroyed; }

 private:
  using Damage = std::shared_ptr<PieceDamageData>;
  using Pieces = std::vector<Ref<GamePiece>>;

  void HitPiece(const Ref<GamePiece>& piece, const Damage& damage, const MatchFinder::Cells& cells, int hitBefore);
  void ClearPieceAt(IntVec2 coord, const Damage& damage, float delay);
  bool CanLeave(const GamePiece& piece, TypeDestroyPiece cause) const;
  Ref<GamePiece> StandInFor(const Ref<GamePiece>& piece) const;
  void LeaveBonus(const Pieces& pieces, const PieceDamageData& damage);

  Ctx _ctx;
  Subject<Group> _destroyingPiecesGroup{this};
  Subject<Hit> _destroying{this};
  Subject<> _destroyedList{this};
  Subject<Ref<GamePiece>> _destroyed{this};
};

}  // namespace minigames::match3earlier
