/*
 * Turns moves that are already decided into tweens of the chips' views. Swaps, shuffles and falls
 * each build a way of their own, and `Begin` starts it and marks the chip as under way until it
 * ends. That mark keeps `ChipGravitySystem` from taking the chip's next step while the last one is
 * still being shown.
 */
#include "game/minigames/match3/chips/ChipMoveSystem.h"

#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "game/minigames/match3/config/Directions.h"
#include "game/minigames/match3/views/ChipView.h"

namespace match3 {

void ChipMoveSystem::Run() {
  for (auto chip : _swapped) Slide(chip, _world.PeekComp<OnSwapMark>(chip).To);
  for (auto chip : _shuffled) Fly(chip, _world.PeekComp<OnShuffleMark>(chip).To);
  for (auto chip : _falling) Fall(chip, _world.PeekComp<ChipMoveComp>(chip));
  _channels.ChipsOnMove->Set(_moving.Count());
}

void ChipMoveSystem::Begin(EcsEntity chip, IntVec2 to, const Ref<Tween>& way, bool bounces) {
  auto& comp = _world.GetComp<ChipRefactorComp>(chip);
  _world.AddComp(chip, ChipOnMoveMark());
  // The view belongs to its new cell from the start of the way, just as the chip does in the grid.
  comp.View->GetTransform().SetParent(_grid.GetCell(to)->Transform.Get());
  comp.MoveIndex = ++_moves;
  comp.SetSequence(way->OnComplete(this, [this, chip, bounces] {
    // Only falls ask for a bounce, and it is left out if the mark was already gone.
    if (_world.DelComp<ChipOnMoveMark>(chip) && bounces) Bounce(chip);
  }));
}

void ChipMoveSystem::Slide(EcsEntity chip, IntVec2 to) {
  auto& view = _world.GetComp<ChipRefactorComp>(chip).View;
  Begin(chip, to, MoveTo(view, _board.ChipPlace(to), _view.SwapTime)->SetEase(_view.SwapCurve));
  _channels.ResetPredictionTimer->Execute();
}

void ChipMoveSystem::Fly(EcsEntity chip, IntVec2 to) {
  auto& shuffle = _level.Game->ShuffleConfig;
  auto& view = _world.GetComp<ChipRefactorComp>(chip).View;
  Vec2 way = Vec2(to) - Vec2(view->GetTransform().Position());
  // Shoots past the target along the way, then comes back. From (1, 2) to (4, 6) the way is (3, 4)
  // with a length of 5, so an offset of 0.5 leads to (4.3, 6.4). A chip already in place has no
  // direction, and normalizing its zero way would divide by zero.
  Vec2 past = Vec2(to) + (glm::length(way) > 1e-5f ? glm::normalize(way) * shuffle.EndMoveOffset : Vec2(0));
  Begin(chip, to,
        New<Sequence>()
            ->Append(MoveTo(view, Vec3(past, 0), shuffle.ShuffleTime))
            ->Append(MoveTo(view, _board.ChipPlace(to), shuffle.EndOffsetDuration)));
}

float ChipMoveSystem::FallTime(int fallIndex) const {
  // The curve is read at the share of the greatest index, so 3 of 6 reads it at 0.5. A multiplier
  // of 2 there turns a fall time of 0.2 into 0.1.
  return _view.FallTime / _view.FallSpeedMultiplier.At(float(fallIndex) / _view.MaxFallIndex);
}

void ChipMoveSystem::Fall(EcsEntity chip, const ChipMoveComp& move) {
  auto& comp = _world.GetComp<ChipRefactorComp>(chip);
  auto way = move.IsThroughPortal
                 ? ThroughPortal(comp, move)
                 : MoveTo(comp.View, _board.ChipPlace(move.To), FallTime(comp.FallIndex))->SetEase(_view.FallingCurve);
  Begin(chip, move.To, way, true);
}

Ref<Tween> ChipMoveSystem::ThroughPortal(const ChipRefactorComp& comp, const ChipMoveComp& move) {
  // Each half gets half the time of a step, the second with the next index, as the way counts as
  // two steps.
  float in = FallTime(comp.FallIndex) / 2, out = FallTime(comp.FallIndex + 1) / 2;
  _channels.ChipMoveInPortalStarted->ExecuteEach(move.From);
  // The chip shrinks into the place ahead, where there is no cell, jumps to above the exit while
  // its scale is 0, and grows as it drops into the cell. Each `Join` runs along with the move
  // before it, so scale and move take the same time.
  return New<Sequence>()
      ->Append(MoveTo(comp.View, _board.ChipPlace(move.From + move.Direction), in)->SetEase(_view.FallingCurve))
      ->Join(ScaleTo(comp.View, 0.0f, in))
      ->Append(this,
               [this, view = comp.View, to = move.To] {
                 view->GetTransform().SetPosition(_board.ChipPlace(to + Directions::Up));
                 _channels.ChipMoveOutPortalStarted->ExecuteEach(to);
               })
      ->Append(MoveTo(comp.View, _board.ChipPlace(move.To), out)->SetEase(_view.FallingCurve))
      ->Join(ScaleTo(comp.View, 1.0f, out));
}

// A chip that falls on in the next frame does so instead, so only the last step shows it.
void ChipMoveSystem::Bounce(EcsEntity chip) {
  auto& comp = _world.GetComp<ChipRefactorComp>(chip);
  // Read after the fall has ended, so that the dip comes back to where the chip came to rest.
  Vec3 place = comp.View->GetTransform().Position();
  Vec3 dip = place + Vec3(_level.Config->Gravity, 0) * _view.LandBounceHigh;
  // No `ChipOnMoveMark` is set for this, so a chip can be moved on in the middle of its bounce.
  comp.SetSequence(New<Sequence>()
                       ->Append(MoveTo(comp.View, dip, _view.LandBounceDuration))
                       ->Append(MoveTo(comp.View, place, _view.LandBounceDuration))
                       ->SetEase(_view.LandEase));
}

}  // namespace match3
