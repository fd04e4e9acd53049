/*
 * Gives nuts their hit points when they spawn, and takes them off as hits arrive through the
 * channels. `OnHit` shows the damage to a nut that survives; one that is down to zero is left to
 * `Run`, which holds it, marks it for destruction and shows the last blow.
 */
#include "game/minigames/match3/obstacles/NutSystem.h"

#include "engine/draw/SpriteRenderer.h"
#include "game/minigames/match3/config/BonusUtils.h"
#include "game/minigames/match3/config/PieceType.h"
#include "game/minigames/match3/obstacles/NutFxView.h"
#include "game/minigames/match3/views/ChipView.h"

namespace match3 {

NutSystem::NutSystem(const LevelCtx& level) : ObstacleSystem(level) {
  AddTo(this, _channels.ChipSpawned->Subscribe([this](EcsEntity chip) { OnChipSpawned(chip); }));
  OnEveryHit([this](IntVec2 coord) { OnHit(coord); });
}

bool NutSystem::IsNut(EcsEntity chip) const { return BonusUtils::IsNut(_board.TypeIdOf(chip)); }

void NutSystem::OnChipSpawned(EcsEntity chip) {
  constexpr int Hardest = 4;
  if (!IsNut(chip)) return;
  auto piece = _level.Config->PieceTypes.At(_world.GetComp<ChipRefactorComp>(chip).BoardPosition());
  // The codes of nuts follow one another, so two above the first means 3 hit points. Where the
  // level names another piece at this cell, the result falls outside 1 to 4 and the nut is of the
  // hardest kind.
  int hp = int(piece) - int(LegacyPieceType::Nut_block_1hp_17) + 1;
  if (hp < 1 || hp > Hardest) hp = Hardest;
  _level.Damaging->TryRegisterAsDamageable(chip, hp);
  SetVisual(chip, hp);
}

void NutSystem::OnHit(IntVec2 coord) {
  auto chip = _grid.ChipAt(coord);
  if (_board.IsCellBlocked(coord) || !IsNut(chip)) return;
  int hp = _level.Damaging->TryHit1(chip).value_or(0);
  // `Run` shows the last blow, so showing it here would double it.
  if (hp == 0) return;
  SetVisual(chip, hp);
  ShowHit(coord, hp);
}

void NutSystem::Run() {
  // The mark added below takes the nut out of this filter, so it breaks once.
  for (auto chip : _damageable) {
    if (!IsNut(chip) || _world.GetComp<Hp>(chip).Value > 0) continue;
    _level.Holding->Hold(chip);
    _world.AddComp(chip, ChipDestroyMark());
    ShowHit(_world.GetComp<ChipRefactorComp>(chip).BoardPosition(), 0);
  }
}

void NutSystem::SetVisual(EcsEntity nut, int hp) {
  auto picture = _world.GetComp<ChipRefactorComp>(nut).View->Picture;
  auto& visuals = _config.Visuals;
  // With three pictures, 4 hit points use the last one, index 2. `hp` must be at least 1 here.
  if (picture && !visuals.empty()) picture->Sprite = visuals[std::min(hp, int(visuals.size())) - 1];
}

void NutSystem::ShowHit(IntVec2 coord, int hp) {
  ShowEffect(_config.NutDestroyFx, coord)->AnimateNut(hp, _gravity);
  _level.Audio->Obstacle(ObstacleSound::Nut);
}

}  // namespace match3
