/*
 * Keeps bombs as timed records and makes them strike when their time is up. AddBomb takes hold of
 * the chip, stores the moment of the blast and starts the effect at once. Run compares the stored
 * times with the clock, and Explode lets the chip go, strikes the cells row by row and marks the
 * spent bomb for destruction.
 */
#include "game/minigames/match3/bonuses/BombActivateSystem.h"

#include "engine/frame/Clock.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/board/ChipComps.h"
#include "game/minigames/match3/board/HapticType.h"
#include "game/minigames/match3/bonuses/AffectCell.h"
#include "game/minigames/match3/config/BonusUtils.h"
#include "game/minigames/match3/config/Consts.h"
#include "game/minigames/match3/views/BombFxView.h"

namespace match3 {

void BombActivateSystem::AddBomb(IntVec2 coord, bool isSuper, BonusActivateType type, EcsEntity chip) {
  int fuse = FuseOf(type, isSuper ? _view.SuperBombDestroyDelay : _view.BombDestroyDelay);
  // The fuse is in milliseconds and the clock in seconds, so a fuse of 300 puts the blast 0.3
  // seconds ahead. The record is stored before the cell is looked up, since only the effect
  // depends on one.
  _world.AddComp(Bomb{coord, chip, isSuper, _level.Holding->Hold(chip), Now() + fuse / 1000.0});
  if (!_grid.GetCell(coord)) return;
  if (isSuper) {
    _level.Effects->Show(_view.SuperBombDestroyFx, Vec3(coord, 0))->AnimateBomb(_level.Config->Gravity);
  } else {
    _level.Effects->Show(_view.BombDestroyFx, Vec3(coord, 0))->Play(SpeedOf(type), _level.Config->Gravity);
  }
}

void BombActivateSystem::Run() {
  for (auto fuse : _fuses) {
    // The tolerance lets a bomb go off in the frame that meets its time but for a rounding error,
    // not one frame later.
    if (_world.GetComp<Bomb>(fuse).ExplodeTime <= Now() + Clock::Rounding) Explode(_world.PeekComp<Bomb>(fuse));
  }
}

void BombActivateSystem::Explode(const Bomb& bomb) {
  if (bomb.IsHeld) _level.Holding->Release(bomb.Chip);
  _world.AddComp(bomb.IsSuper ? CameraShakeReq{Consts::Bdyshh, 0.08f} : CameraShakeReq{Consts::Djbonk, 0.02f});
  _level.Audio->Bomb();
  TryInvoke(_level.PlayHaptic, bomb.IsSuper ? HapticType::HEAVY : HapticType::LIGHT);

  int reach = bomb.IsSuper ? 3 : 2;
  // With a reach of 2 this is three rows of five, and the next line adds two rows of three, 21
  // cells in all. With 3 it is five rows of seven and two of five, 45 cells.
  for (int y = reach - 1; y > -reach; --y) HitRow(bomb, y, reach);
  for (int y : {reach, -reach}) HitRow(bomb, y, reach - 1);

  // A bomb in the middle isn't set off again. And one that was set off is spent, whatever has come over it since.
  auto middle = _grid.ChipAt(bomb.Coord);
  if (BonusUtils::IsBomb(_board.TypeIdOf(middle)) && !_board.IsCellBlocked(bomb.Coord))
    _world.AddComp(middle, ChipDestroyMark());
  // A chip that a cube made a bomb of carries no such mark from that. It is struck as the middle
  // cell of the square instead.
  if (BonusUtils::IsBomb(_board.TypeIdOf(bomb.Chip)) && _world.HasComp<BonusActivateMark>(bomb.Chip))
    _world.AddComp(bomb.Chip, ChipDestroyMark());
}

void BombActivateSystem::HitRow(const Bomb& bomb, int y, int reach) {
  for (int x = -reach; x <= reach; ++x)
    AffectCell(*_channels.BombAffectedCell, bomb.Coord, bomb.Coord + IntVec2(x, y), _level, true);
}

}  // namespace match3
