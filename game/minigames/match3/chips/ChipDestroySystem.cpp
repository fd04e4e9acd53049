/*
 * Takes doomed chips off the board at once and lets their looks follow. The cell is freed and the
 * entity deleted right away, while the view still shrinks and goes back to the board when that is
 * done. An event with the task type and the `ChipDestroyed` channel pass the news on.
 */
#include "game/minigames/match3/chips/ChipDestroySystem.h"

#include "engine/frame/Clock.h"
#include "engine/math/Vector.h"
#include "engine/tweens/TransformTweens.h"
#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/board/CellGrid.h"
#include "game/minigames/match3/config/Directions.h"
#include "game/minigames/match3/config/TaskType.h"
#include "game/minigames/match3/views/ChipView.h"
#include "game/minigames/match3/views/DestroyFxView.h"

namespace match3 {

void ChipDestroySystem::Run() {
  for (auto chip : _doomed) {
    auto time = _world.GetComp<ChipDestroyMark>(chip).DestroyTime;
    // A mark without a time means at once. The rounding keeps a small error in the clock from
    // putting the burst off by a frame.
    if (!time || Now() + Clock::Rounding >= *time) Destroy(chip);
  }
}

void ChipDestroySystem::Destroy(EcsEntity chip) {
  auto& comp = _world.GetComp<ChipRefactorComp>(chip);
  // Kept apart from `comp`, which goes with the entity before the channel is told.
  auto variant = comp.Variant;
  Cell* cell = _board.CellOf(chip);
  IntVec2 coord = cell ? cell->Position : comp.BoardPosition();
  if (cell) cell->ChipEntity = {};
  Burst(comp);

  // Airplanes count when they take off, and a pair of them as three.
  if (variant->DestroyChipEventType != TaskType::Airplane) {
    _world.AddComp(ChipDestroyedGameEvent{.TaskType = variant->DestroyChipEventType, .Coord = coord});
  }
  _world.DelEntity(chip);
  _channels.ChipDestroyed->ExecuteEach(coord, std::string(variant->TypeId()));
}

void ChipDestroySystem::Burst(ChipRefactorComp& comp) {
  if (auto& effect = comp.Variant->DestroyFx) {
    float angle = DirectionToFloat(_level.Config->Gravity);
    _level.Effects->Show(effect, comp.View->GetTransform().Position(), angle)->Play(comp.View->Color);
  }
  _level.Audio->ChipDestroy();
  // The view is captured by itself, since the entity is deleted before the tween ends.
  comp.SetSequence(ScaleTo(comp.View, _view.ScaleTo, _view.ScaleDuration)
                       ->SetEase(_view.ScaleEase)
                       ->OnComplete(this, [this, view = comp.View] { _board.ReleaseView(view); }));
}

}  // namespace match3
