/*
 * Sends rockets along their lines, each as a coroutine of its own. Run finds a chip for each
 * request to start from, and HandleRocket wraps the flight in the count of active rockets. The
 * flight announces its lines, waits out the fuse, marks the chip for destruction and then moves
 * its sweeps on by one cell per step, telling the listeners each time.
 */
#include "game/minigames/match3/bonuses/RocketActivateSystem.h"

#include "engine/base/Log.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/board/ChipComps.h"
#include "game/minigames/match3/board/HapticType.h"
#include "game/minigames/match3/config/BonusUtils.h"
#include "game/minigames/match3/config/Consts.h"
#include "game/minigames/match3/config/Directions.h"

namespace match3 {

void RocketActivateSystem::Run() {
  for (auto request : _requests) {
    auto rocket = _world.PeekComp<RocketActivateMark>(request);
    // FireCross asks for rockets on all four sides without looking, so at the edge some of them
    // end here.
    if (!_grid.GetCell(rocket.Position)) continue;
    auto chip = StartChipOf(request, rocket);
    if (_world.AddComp(chip, RocketActivatedMark())) HandleRocket(rocket, chip);
  }
}

// A request that is itself a chip starts from itself. One that is an entity of its own borrows the
// chip in its cell, and in an empty cell a rocket chip is spawned for it, a horizontal one if both
// directions are set.
EcsEntity RocketActivateSystem::StartChipOf(EcsEntity request, const RocketActivateMark& rocket) {
  if (_world.HasComp<ChipRefactorComp>(request)) return request;
  if (auto chip = _grid.ChipAt(rocket.Position)) return chip;
  auto variant = _level.Game->FindVariant(rocket.Horizontal ? Consts::HorRocket : Consts::VertRocket);
  if (!variant) Log::Error("can't spawn chip at coord {}", CoordText(rocket.Position));
  return variant ? _board.SpawnChip(rocket.Position, variant) : EcsEntity();
}

Task<> RocketActivateSystem::HandleRocket(RocketActivateMark rocket, EcsEntity chip) {
  auto count = [active = _channels.ActiveRockets](int change) { active->Set(active->Value() + change); };
  count(1);
  try {
    co_await HandleRocketActions(rocket, chip);
  } catch (...) {
    // Without this a flight that throws would leave the count too high for good.
    count(-1);
    throw;
  }
  count(-1);
}

Task<> RocketActivateSystem::HandleRocketActions(RocketActivateMark rocket, EcsEntity chip) {
  // For the cascade to get going, before the level may be judged.
  constexpr int Afterglow = 1000;

  Sweeps sweeps;
  if (rocket.Horizontal) Announce(rocket, Directions::Right, _view.HorRocketDestroyFx, sweeps);
  if (rocket.Vertical) Announce(rocket, Directions::Up, _view.VertRocketDestroyFx, sweeps);
  bool survives = BonusUtils::IsSturdy(_board.TypeIdOf(chip));
  if (!survives) {
    _level.Holding->Hold(chip);
    _board.Hide(chip);
  }
  // An immediate rocket has a fuse of 0 and goes on without giving up control here.
  if (int fuse = FuseOf(rocket.ActivateType, _view.RocketLineDestroyDelay); fuse > 0) co_await After(fuse);

  _level.Audio->Rocket();
  if (!survives) _world.AddComp(chip, ChipDestroyMark());
  _world.AddComp(CameraShakeReq{Consts::LittleDjbonk, 0.1f, 0.05f});
  TryInvoke(_level.PlayHaptic, HapticType::LIGHT);
  co_await After(_view.TimeBetweenRocketDeleteChip);
  // The first cell is reached after two gaps, the one above and the one in the loop, and each
  // later cell after one more.
  do {
    co_await After(_view.TimeBetweenRocketDeleteChip);
  } while (Advance(sweeps));
  // From here on a chip that outlasts the rocket can start another, while this one still counts as
  // active during the afterglow.
  _world.DelComp<RocketActivatedMark>(chip);
  co_await After(Afterglow);
}

void RocketActivateSystem::Announce(const RocketActivateMark& rocket, IntVec2 axis, const Ref<RocketFxView>& effect,
                                    Sweeps& sweeps) {
  for (IntVec2 direction : {-axis, axis}) {
    sweeps.push_back(New<RocketAffectProcess>(rocket.Position, direction));
    // The start cell belongs to neither direction. In a row of nine, a rocket at x = 4 announces 3
    // down to 0 and then 5 up to 8. A hole in the board isn't announced, but doesn't end the line.
    for (IntVec2 at = rocket.Position + direction; _grid.IsCoordInGridBounds(at); at += direction) {
      if (_grid.GetCell(at)) _channels.RocketStartAffect->ExecuteEach(at);
    }
  }
  _level.Effects->Show(effect, Vec3(rocket.Position, 0))->Play(SpeedOf(rocket.ActivateType));
}

bool RocketActivateSystem::Advance(const Sweeps& sweeps) {
  bool hasReached = false;
  for (auto& sweep : sweeps) {
    // A sweep at the edge stays where it is while the others go on. From x = 1 in a row of nine
    // the left one makes one step and the right one seven.
    if (!_grid.IsCoordInGridBounds(sweep->Coord + sweep->Dir)) continue;
    sweep->Coord += sweep->Dir;
    _channels.RocketAffected->ExecuteEach(sweep);
    hasReached = true;
  }
  return hasReached;
}

}  // namespace match3
