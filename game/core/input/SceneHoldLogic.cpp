/*
 * Follows one held object from start to cancel or perform, and tells each step through the hold
 * event.
 */
#include "game/core/input/SceneHoldLogic.h"

namespace core {

// Room for one hit: if that collider has nothing to touch, the hold finds nothing.
SceneHoldLogic::SceneHoldLogic(Ctx ctx)
    : _ctx(std::move(ctx)), _finder("SceneHoldLogic", _ctx.CameraContent, _ctx.Mask, 1) {
  AddTo(this, _ctx.HoldStarted.Subscribe([this](Vec2 position) {
    if (Enabled) OnStarted(position);
  }));
  // Ignores Enabled, so that a listener who heard a start can still hear its end.
  AddTo(this, _ctx.HoldCanceled.Subscribe([this] { End(HoldState::Canceled); }));
  AddTo(this, _ctx.HoldPerformed.Subscribe([this](Vec2 position) {
    if (Enabled) OnPerformed(position);
  }));
}

void SceneHoldLogic::OnStarted(Vec2 position) {
  _interactable = FindAt(position);
  if (_interactable) Tell(HoldState::Started, _interactable);
}

void SceneHoldLogic::OnPerformed(Vec2 position) {
  // Performed elsewhere, the hold stays open until it is canceled or a new one starts.
  if (_interactable && FindAt(position) == _interactable) End(HoldState::Performed);
}

void SceneHoldLogic::End(HoldState state) {
  // Emptied before telling, so a second end finds nothing to report.
  auto held = std::exchange(_interactable, {});
  if (held) Tell(state, held);
}

void SceneHoldLogic::Tell(HoldState state, const Ref<IInteractable>& interactable) {
  if (_ctx.HoldEvent) _ctx.HoldEvent->Execute({.State = state, .Data = interactable->InteractData()});
}

Ref<IInteractable> SceneHoldLogic::FindAt(Vec2 position) {
  auto found = _finder.FindAt(position);
  return found.empty() ? Ref<IInteractable>() : found.front();
}

}  // namespace core
