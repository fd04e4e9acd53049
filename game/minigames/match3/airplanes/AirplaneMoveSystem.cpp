/*
 * Carries each airplane from its start cell to a target, frame by frame, and affects the board at
 * both ends. Run finds the target point, moves the plane and then shows it, so the effect stands
 * at the position just computed. Take-off happens inside Move once the start delay is over; End
 * and Land follow when the target is reached. Progress is kept in the AirplaneMoveProc component,
 * which the steps before landing change by reference.
 */
#include "game/minigames/match3/airplanes/AirplaneMoveSystem.h"

#include "engine/frame/Clock.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/board/CellComps.h"
#include "game/minigames/match3/board/ChipComps.h"
#include "game/minigames/match3/board/HapticType.h"
#include "game/minigames/match3/bonuses/AffectCell.h"
#include "game/minigames/match3/bonuses/BonusMarks.h"
#include "game/minigames/match3/bonuses/TargetFrames.h"
#include "game/minigames/match3/config/BonusUtils.h"
#include "game/minigames/match3/config/Consts.h"
#include "game/minigames/match3/config/Directions.h"
#include "game/minigames/match3/views/AirplaneFxView.h"
#include "game/minigames/match3/views/ChipView.h"

namespace match3 {

void AirplaneMoveSystem::Run() {
  _channels.ActiveAirplane->Set(_planes.Count());
  for (auto entity : _planes) {
    auto& plane = _world.GetComp<AirplaneMoveProc>(entity);
    auto target = TargetPointOf(plane);
    if (target) {
      Move(plane, *target);
      Show(plane, *target);
      if (!plane.Flight.HasReached(*target, _config)) continue;
    }
    // A copy, so End and Land don't hold a reference into the component storage while they add
    // components. A plane without a target point also gets here, but is only ended and hits
    // nothing.
    auto landed = _world.PeekComp<AirplaneMoveProc>(entity);
    End(landed);
    if (target) Land(landed, *target);
  }
}

std::optional<Vec2> AirplaneMoveSystem::TargetPointOf(AirplaneMoveProc& plane) {
  // The new search excludes StartCoord again, not the cell the plane is over now. If the target is
  // neither a chip nor a cell even then, the end of the path decides.
  if (!_world.IsAlive(plane.Target)) plane.Target = _links.Targets->GetTargetCell(plane.StartCoord);
  if (auto* chip = _world.TryGetComp<ChipRefactorComp>(plane.Target))
    return Vec2(chip->View->GetTransform().Position());
  if (auto* cell = _world.TryGetComp<CellComp>(plane.Target)) return Vec2(cell->WorldPos);
  return plane.Flight.EndOfPath();
}

void AirplaneMoveSystem::Move(AirplaneMoveProc& plane, Vec2 target) {
  float seconds = The<Clock>().DeltaTime();
  // Aims in each frame, also during the delay, because a target chip can move and the waiting
  // plane already turns towards its path.
  plane.Flight.Aim(target, _config, _links.CameraBounds.Get(), _board.Chance);
  float wait = _config.StartDelayTime * (plane.IsSuperBonus ? AirplaneFxView::Difference : 1);
  if (Now() + Clock::Rounding < plane.StartTime + wait) return plane.Flight.TurnToPath(seconds, _config);
  // HasStarted makes the take-off affect the board only once. The plane then flies on in the same
  // frame.
  if (!plane.HasStarted) TakeOff(plane);
  plane.Flight.Fly(target, seconds, _config, _board.Chance);
}

void AirplaneMoveSystem::Show(AirplaneMoveProc& plane, Vec2 target) {
  constexpr int SelectorMaxCount = 5;
  if (!plane.AirplaneFx) {
    plane.AirplaneFx = _level.Effects->Take(_config.FxTemplate, Vec3(0));
    plane.AirplaneFx->PlayStartAnimation(plane.IsHiddenFx, plane.IsSuperBonus, plane.ExtraBonusId);
  }
  plane.AirplaneFx->GetTransform().SetPosition(Vec3(plane.Flight.Position(), 0));
  plane.AirplaneFx->GetTransform().SetLocalAngles({0, 0, plane.Flight.Heading()});

  // While five or more frames are counted, a plane goes without one. The check is repeated in each
  // frame, so it can still get a frame later in its flight.
  if (!plane.Selector && _channels.SelectorsCash->Count() < SelectorMaxCount)
    plane.Selector = TargetFrames::Show(_level, target);
  if (plane.Selector) plane.Selector->GetTransform().SetPosition(Vec3(target, 0));
}

void AirplaneMoveSystem::TakeOff(AirplaneMoveProc& plane) {
  plane.HasStarted = true;
  _world.AddComp(plane.Airplane, ChipDestroyMark());
  // The plane's own cell is affected without a hit, and the entity that comes back is marked here
  // instead, unless it is indestructible. The neighbours do take a hit.
  auto below = Affect(plane, plane.StartCoord, false);
  if (!_world.HasComp<IndestructibleMark>(below)) _world.AddComp(below, ChipDestroyMark());
  if (!plane.NoStartDamage) {
    for (IntVec2 side : Directions::Sides) Affect(plane, plane.StartCoord + side, true);
  }
  Jolt(plane.IsSuperBonus ? 0.05f : 0.03f);
}

void AirplaneMoveSystem::End(const AirplaneMoveProc& plane) {
  // TakeOff has set this mark already, except for a plane that lost its target during the delay.
  // Such a plane may have no effect either, hence the check below.
  _world.AddComp(plane.Airplane, ChipDestroyMark());
  TargetFrames::Release(_level, plane.Selector);
  if (!plane.AirplaneFx) return;
  plane.AirplaneFx->EndAnimation();
  _level.Effects->Release(plane.AirplaneFx, _config.FxReleaseDelay / 1000.0f);
}

void AirplaneMoveSystem::Land(const AirplaneMoveProc& plane, Vec2 target) {
  // The target point may lie between cells when the chip is moving, so the nearest cell is hit:
  // for (2.4, 3) that is (2, 3), at 0.4, and not (3, 3), at 0.6.
  auto distance = [target](Cell* cell) { return glm::distance(Vec2(cell->Position), target); };
  Cell* cell = std::ranges::min(_grid.GetCellsByColumn(), {}, distance);
  // The drop is tried first because it decides about the hit: a cell that has just received a bomb
  // or rocket is affected without one, and there is no jolt.
  bool hasDropped = TryDropCargo(plane.ExtraBonusId, *cell);
  Affect(plane, cell->Position, !hasDropped);
  if (!hasDropped) Jolt(0.03f);
}

bool AirplaneMoveSystem::TryDropCargo(std::string_view id, const Cell& cell) {
  // Cargo needs a chip to sit on. In an empty cell it is not dropped, and Land makes an ordinary
  // hit instead.
  if (!cell.ChipEntity) return false;
  if (BonusUtils::IsBomb(id))
    _links.Bombs->AddBomb(cell.Position, false, BonusActivateType::Immediate, cell.ChipEntity);
  if (BonusUtils::IsRocket(id))
    _world.AddComp(cell.ChipEntity, RocketOf(id, cell.Position, BonusActivateType::Immediate));
  return BonusUtils::IsBomb(id) || BonusUtils::IsRocket(id);
}

EcsEntity AirplaneMoveSystem::Affect(const AirplaneMoveProc& plane, IntVec2 coord, bool hits) {
  return AffectCell(*_channels.AirplaneAffectedCell, plane.StartCoord, coord, _level, hits);
}

void AirplaneMoveSystem::Jolt(float duration) {
  _world.AddComp(CameraShakeReq{Consts::LittleDjbonk, duration});
  TryInvoke(_level.PlayHaptic, HapticType::LIGHT);
}

}  // namespace match3
