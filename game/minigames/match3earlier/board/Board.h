#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3earlier/blockers/AbstractCellBlocker.h"
#include "game/minigames/match3earlier/levels/BoardSettingsStaticData.h"
#include "game/minigames/match3earlier/matching/MatchFinder.h"
#include "game/minigames/match3earlier/pieces/GamePiece.h"

namespace minigames::match3earlier {

// What stands where, and what may go where. It moves and destroys nothing by itself.
//
// A cell is a unit of the world. Whatever is asked about a place beside the board is answered as for a hole.
class Board final : public BaseDisposable {
 public:
  explicit Board(Ref<BoardSettingsStaticData> settings);

  // All coordinates, holes included: column by column from the left, each from below. This order settles all ties.
  const std::vector<IntVec2>& Coords() const { return _coords; }
  IntVec2 Size() const { return _pieces.Size(); }
  // Whether it lies on the board, be it a hole.
  bool Contains(IntVec2 coord) const { return _isCell.Contains(coord); }
  bool HasCell(IntVec2 coord) const { return _isCell.Contains(coord) && _isCell.At(coord); }

  // Nothing in an empty cell.
  const Ref<GamePiece>& GetPiece(IntVec2 coord) const;
  void Place(const Ref<GamePiece>& piece, IntVec2 coord);
  // If it is still there.
  void Remove(const Ref<GamePiece>& piece);

  // Nothing in a free cell.
  const Ref<AbstractCellBlocker>& GetBlocker(IntVec2 coord) const;
  void SetBlocker(IntVec2 coord, Ref<AbstractCellBlocker> blocker) { _blockers.At(coord) = std::move(blocker); }
  LockCellType BlockerAt(IntVec2 coord) const;
  // Whether the piece is held there, and others are kept out.
  bool IsLocked(IntVec2 coord) const { return IsLock(BlockerAt(coord)); }

  // Whether there is a piece, and nothing holds it.
  bool HasFreePiece(IntVec2 coord) const { return GetPiece(coord) && !IsLocked(coord); }
  bool CouldTakePosition(IntVec2 coord) const { return HasCell(coord) && !GetPiece(coord) && !IsLocked(coord); }
  // The first portal out of the bottom of this cell whose exit could take a piece; nothing when there is none.
  const Teleport* FindTeleport(IntVec2 coord) const;
  // Whether there is one, be its exit free or not.
  bool CanTeleportFromPoint(IntVec2 coord) const;

  // Whether every piece stands in its cell and none is about to go.
  bool IsStatic() const;
  // Whether a bonus is going off.
  bool HasActiveBonus() const;
  // To look for matches in.
  MatchFinder Sketch() const;

  const BoardSettingsStaticData& Settings() const { return *_settings; }

 private:
  Ref<BoardSettingsStaticData> _settings;
  std::vector<IntVec2> _coords;
  CellMap<uint8_t> _isCell;
  CellMap<Ref<GamePiece>> _pieces;
  CellMap<Ref<AbstractCellBlocker>> _blockers;
};

}  // namespace minigames::match3earlier
