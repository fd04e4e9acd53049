/*
 * Replaces each chip that was set off as an airplane by one new entity per airplane, which carries
 * the AirplaneMoveProc for its flight. The chip itself isn't removed here but held and hidden, and
 * a mark sees to it that it is launched only once.
 */
#include "game/minigames/match3/airplanes/AirplaneActivateSystem.h"

#include "engine/base/Log.h"
#include "engine/math/Vector.h"
#include "game/minigames/match3/airplanes/AirplaneFlight.h"
#include "game/minigames/match3/airplanes/AirplaneMoveProc.h"
#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/config/TaskType.h"
#include "game/minigames/match3/views/ChipView.h"

namespace match3 {

void AirplaneActivateSystem::Run() {
  for (auto chip : _chips) {
    // Takes the chip out of the filter. Its AirplaneActivateMark stays, so without this it would
    // be launched again in the next Run.
    _world.AddComp(chip, AirplaneActivatedMark());
    _level.Holding->Hold(chip);
    _board.Hide(chip);
    Launch(chip, _world.GetComp<AirplaneActivateMark>(chip));
  }
}

void AirplaneActivateSystem::Launch(EcsEntity chip, const AirplaneActivateMark& mark) {
  if (mark.Count < 1) {
    Log::Error("airplane activate comp has 0 count");
    // Run has already held and hidden the chip, so it is marked for destruction here, without a
    // sound or an event.
    _world.AddComp(chip, ChipDestroyMark());
    return;
  }
  _level.Audio->Airplane();
  Vec2 start = _world.GetComp<ChipRefactorComp>(chip).View->GetTransform().Position();
  // A count of 3 gives three airplanes from the same spot, all with IsSuperBonus, and the second
  // and third with IsHiddenFx.
  for (int i = 0; i < mark.Count; ++i) {
    _world.AddComp(AirplaneMoveProc{.Airplane = chip,
                                    .StartCoord = mark.Position,
                                    .StartTime = Now(),
                                    .Flight = AirplaneFlight(start),
                                    .ExtraBonusId = mark.ExtraBonus,
                                    .IsHiddenFx = i > 0,
                                    .IsSuperBonus = mark.Count > 1,
                                    .NoStartDamage = mark.NoStartDamage});
  }
  // One event for the whole group, with the count in it.
  _world.AddComp(ChipDestroyedGameEvent{mark.Count, TaskType::Airplane, mark.Position});
}

}  // namespace match3
