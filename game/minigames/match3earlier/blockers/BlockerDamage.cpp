/*
 * Listens to what DestroyPieces destroys, works out which blockers that wears down, and spreads
 * carpet. Tape and plaster on a destroyed cell are hit by the group handler, the other kinds and
 * the neighbours by the handler for single pieces, so no cell is hit twice for the same piece.
 * Both pass their hits to HitLater, which puts them off, so that they judge the board as it was
 * before. TakeHit then changes the blocker, shows it and tells the others.
 */
#include "game/minigames/match3earlier/blockers/BlockerDamage.h"

#include "engine/tweens/Sequence.h"
#include "game/minigames/match3/covers/AcidFxView.h"
#include "game/minigames/match3/covers/CarpetFxView.h"
#include "game/minigames/match3/obstacles/StuccoFxView.h"
#include "game/minigames/match3/obstacles/TapeFxView.h"

namespace minigames::match3earlier {

namespace {

bool IsByBonusOrBooster(TypeDestroyPiece cause) {
  using enum TypeDestroyPiece;
  return cause == BoosterCell || cause == BoosterRowColumn || cause == BonusBomb || cause == BonusRocket ||
         cause == AirplaneCrash || cause == BonusRainbowBallAndRainbowBall;
}

bool HasType(const PieceEntity& entity, PieceType type) { return entity.Piece && entity.Piece->Type == type; }

}  // namespace

using enum LockCellType;

BlockerDamage::BlockerDamage(Ctx ctx) : _ctx(std::move(ctx)) {
  auto& destroyer = *_ctx.Destroyer;
  AddTo(this, destroyer.DestroyingPiecesGroup().Subscribe(
                  [this](const DestroyPieces::Group& group) { HandlePiecesGroupDestroyed(group); }));
  AddTo(this,
        destroyer.Destroying().Subscribe([this](const DestroyPieces::Hit& hit) { HandleSinglePieceDestroyed(hit); }));
}

void BlockerDamage::HandlePiecesGroupDestroyed(const DestroyPieces::Group& group) {
  for (auto& entity : group) {
    auto kind = _ctx.Board->BlockerAt(entity.Position);
    if (kind == Tape_2 || kind == Plaster_5) HitLater(_ctx.Board->GetBlocker(entity.Position));
  }
  // Carpet is laid at once, unlike the hits, and skips cells whose blocker is still waiting for
  // its hit.
  SpawnCarpet(group);
}

void BlockerDamage::HandleSinglePieceDestroyed(const DestroyPieces::Hit& hit) {
  auto& blocker = _ctx.Board->GetBlocker(hit.Entity.Position);
  auto kind = _ctx.Board->BlockerAt(hit.Entity.Position);
  bool isEgg = HasType(hit.Entity, PieceType::Extra_egg_12);
  bool isOnBox = (kind == Box_1 || kind == Infected_3) && (isEgg || IsByBonusOrBooster(hit.Cause));
  if (isOnBox || kind == Stucco_6) HitLater(blocker);
  // A hit that a box or an infection has caught stops there, and an egg does nothing to its
  // neighbours.
  if (!isOnBox && !isEgg) HitNeighbours(hit);
}

void BlockerDamage::HitNeighbours(const DestroyPieces::Hit& hit) {
  auto under = _ctx.Board->BlockerAt(hit.Entity.Position);
  // An airplane that takes off blows at everything around it.
  bool isTakeOff = HasType(hit.Entity, PieceType::Airplane_11) && !IsByBonusOrBooster(hit.Cause);
  for (IntVec2 side : Directions::Sides) {
    IntVec2 cell = hit.Entity.Position + side;
    auto& blocker = _ctx.Board->GetBlocker(cell);
    if (!blocker) continue;
    // A neighbour that is among the hit's own cells is left out, as it is dealt with on its own
    // cell. The take-off asks neither for that nor for what lies under it, so it also hits plaster
    // with several hits left.
    bool isHit = isTakeOff ? blocker->LockCellType != Stucco_6
                           : std::ranges::count(hit.Cells, cell) == 0 && IsHitFromBeside(*blocker, under);
    if (isHit) HitLater(blocker);
  }
}

bool BlockerDamage::IsHitFromBeside(const AbstractCellBlocker& blocker, LockCellType under) const {
  auto kind = blocker.LockCellType;
  if (kind == Tape_2 || kind == Stucco_6 || (kind == Plaster_5 && blocker.CurrentAttemptDestruction > 1)) return false;
  // A box beside a match under tape stays as it is, while tape-free cells, or a box destroyed
  // beside another box, do reach it.
  return !IsLock(under) || under == kind;
}

void BlockerDamage::SpawnCarpet(const DestroyPieces::Group& group) {
  // The heat map is left untouched here, so it is still there for the next group.
  if (group.size() == 1 && group[0].Piece && IsBonus(group[0].Piece->Type)) return;
  // Taken out of the channel, so that each entry is used once. If there were any, they alone
  // decide: with (0, 0) true and (1, 0) false, carpet comes to (0, 0) and not to the rest of the
  // group.
  auto heat = std::exchange(_ctx.Channels->HeatMapBonusesAndBoosters, {});
  for (auto& [cell, isOnCarpet] : heat) {
    if (isOnCarpet) LayCarpet(cell);
  }
  auto isOnCarpet = [this](auto& entity) { return _ctx.Board->BlockerAt(entity.Position) == Carpet_4; };
  if (!heat.empty() || std::ranges::none_of(group, isOnCarpet)) return;
  for (auto& entity : group) LayCarpet(entity.Position);
}

void BlockerDamage::LayCarpet(IntVec2 coord) {
  if (!_ctx.Board->HasCell(coord) || _ctx.Board->GetBlocker(coord)) return;
  ShowHit(*_ctx.Blockers->Spawn(coord, Carpet_4));
}

void BlockerDamage::HitLater(const Ref<AbstractCellBlocker>& blocker) {
  if (blocker->LockCellType == Carpet_4) return;
  // Several hits may be waiting for one blocker. If the first removes it, the others find
  // something else in its cell, or nothing, and are dropped.
  New<Sequence>()->AppendInterval(0)->Append(this, [this, blocker] {
    if (blocker && _ctx.Board->GetBlocker(blocker->Position) == blocker) TakeHit(blocker);
  });
}

void BlockerDamage::TakeHit(const Ref<AbstractCellBlocker>& blocker) {
  bool isGone = blocker->TakeHit();
  ShowHit(*blocker);
  if (isGone) _ctx.Blockers->Remove(blocker);
  // Told after the removal, so listeners find the cell as it is now. The search for matches comes
  // last for the same reason: a piece that was locked can take part in one again.
  _ctx.Channels->BlockerUpdated->ExecuteEach(blocker);
  // What was held may have been waiting for that.
  if (isGone) _ctx.Destroyer->FindMatchesAt(blocker->Position, {});
}

void BlockerDamage::ShowHit(const AbstractCellBlocker& blocker) {
  using match3::ObstacleSound;
  static const std::map<LockCellType, ObstacleSound> sounds{
      {Box_1, ObstacleSound::Stone},     {Tape_2, ObstacleSound::Tape},   {Infected_3, ObstacleSound::InfectionCured},
      {Carpet_4, ObstacleSound::Carpet}, {Plaster_5, ObstacleSound::Web}, {Stucco_6, ObstacleSound::Stucco}};
  // Throws for a kind without a sound, so a new one needs an entry above. An effect is optional.
  if (_ctx.Audio) _ctx.Audio->Obstacle(sounds.at(blocker.LockCellType));

  auto found = _ctx.Templates->BlockerEffects.find(blocker.LockCellType);
  if (found == _ctx.Templates->BlockerEffects.end()) return;
  auto effect = _ctx.Effects->Show(found->second, Vec3(blocker.Position, 0));
  // One template serves all stages of a kind, so the effect is told how many hits are left.
  int left = std::max(blocker.CurrentAttemptDestruction, 0);
  if (auto tape = effect->GetComponent<match3::TapeFxView>()) tape->AnimateTape(left, 0, Directions::Down);
  if (auto stucco = effect->GetComponent<match3::StuccoFxView>()) stucco->AnimateStucco(left, Directions::Down);
  if (auto acid = effect->GetComponent<match3::AcidFxView>()) acid->AnimateSplash(true, Directions::Down);
  if (auto carpet = effect->GetComponent<match3::CarpetFxView>()) carpet->AnimateCarpet(Directions::Down);
}

}  // namespace minigames::match3earlier
