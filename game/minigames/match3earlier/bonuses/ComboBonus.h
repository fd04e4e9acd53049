#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3earlier/blockers/SpawnerLockedCell.h"
#include "game/minigames/match3earlier/effects/VFXPiece.h"
#include "game/minigames/match3earlier/matching/DestroyPieces.h"

namespace minigames::match3earlier {

// What bonuses do when they go off: alone, with an ordinary piece, or with each other. One that is hit goes off, too.
//
// Airplanes only take off here: `LaunchAirplane` has one fly, and `AirplaneLanded` brings back what it does there.
class ComboBonus final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<match3earlier::Board> Board;
    Ref<SpawnPiece> Pieces;
    Ref<SpawnerLockedCell> Blockers;
    Ref<DestroyPieces> Destroyer;
    Ref<LevelChannels> Channels;
    Ref<BoardTemplates> Templates;
    Ref<match3::EffectPool> Effects;
    Ref<VFXPiece> Looks;
    Ref<match3::IAudio> Audio;
  };

  explicit ComboBonus(Ctx ctx);

 private:
  using Cells = MatchFinder::Cells;
  using Group = DestroyPieces::Group;

  // A bonus that goes off, and what it was swapped with. Either may be gone before its time has come.
  struct Use {
    Ref<GamePiece> First, Second;
    PieceType Type = PieceType::None, SecondType = PieceType::None;
    IntVec2 Origin{0, 0};
    std::optional<IntVec2> SecondCell;
    // In seconds, until its time has come.
    float Fuse = 0;
    // An airplane has brought it, perhaps from carpet.
    bool IsDelivered = false, IsFromCarpet = false;

    bool Is(PieceType type) const { return Type == type || SecondType == type; }
  };

  void Activate(const Ref<GamePiece>& bonus, float delay, const Ref<GamePiece>& partner);
  // Once their time has come.
  void GoOffAlone(const Use& use);
  void GoOffTogether(const Use& use);

  void FireRockets(const Use& use, bool isRow, bool isColumn);
  void FireThickRockets(const Use& use);
  void Explode(const Use& use, int reach);
  void TakeOff(const Use& use, PieceType cargo);
  void TakeOffTogether(const Use& use);
  void CollectOneKind(const Use& use);
  void CollectAll(const Use& use);
  void TurnOneKindInto(const Use& use, PieceType bonus);
  void Land(IntVec2 cell, PieceType cargo, bool isFromCarpet);
  // What an airplane has brought hits a moment after it was seen to go off, and all at once.
  void Hit(const Use& use, const Group& group, const PieceDamageData& damage);

  bool HasCarpet(IntVec2 cell) const { return _ctx.Board->BlockerAt(cell) == LockCellType::Carpet_4; }
  bool IsOnCarpet(const Use& use) const;
  void LayCarpet(IntVec2 cell);
  // Both ways to the edge, from near to far. Carpet that they pass spreads along.
  Cells LineThrough(const Use& use, IntVec2 axis, IntVec2 offset = {0, 0});
  // A square without its corners.
  Cells Blast(IntVec2 center, int reach) const;
  Cells Around(IntVec2 center) const;
  void MarkCarpet(const Cells& cells, bool isOnCarpet);
  // Without the holes, and without a bonus that the swap has just brought forth.
  Group At(const Cells& cells, const Use& use) const;
  void Push(const Cells& cells, IntVec2 center);

  PieceType MostCommonType() const;
  Cells CellsOf(PieceType type) const;
  void ShowRocket(IntVec2 cell, bool isRow);
  // Effects are seen in place of those that go off, unless these are held and stay.
  void HideSpent(const Use& use) const;
  void After(float seconds, std::function<void()> act);

  Ctx _ctx;
};

}  // namespace minigames::match3earlier
