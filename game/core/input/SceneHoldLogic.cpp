#include "game/core/input/SceneHoldLogic.h"

namespace core {

namespace {

constexpr int MostBehindEachOther = 16;

}  // namespace

SceneHoldLogic::SceneHoldLogic(Ctx ctx)
    : _ctx(std::move(ctx)),
      _nearest("SceneHoldLogic", _ctx.CameraContent, _ctx.Mask, 1),
      _all("SceneHoldLogic", _ctx.CameraContent, _ctx.Mask, MostBehindEachOther) {
  AddTo(this, _ctx.HoldStarted.Subscribe([this](Vec2 position) {
    if (Enabled) OnStarted(position);
  }));
  AddTo(this, _ctx.HoldCanceled.Subscribe([this] { End(HoldState::Canceled); }));
  AddTo(this, _ctx.HoldPerformed.Subscribe([this](Vec2 position) {
    if (Enabled) OnPerformed(position);
  }));
}

void SceneHoldLogic::OnStarted(Vec2 position) {
  _interactable = FindMeant(position);
  if (_interactable) Tell(HoldState::Started, _interactable);
}

Ref<IInteractable> SceneHoldLogic::FindMeant(Vec2 position) {
  auto found = (_ctx.IsPassedOver ? _all : _nearest).FindAt(position);
  auto meant = std::ranges::find_if(
      found, [this](auto& one) { return !_ctx.IsPassedOver || !_ctx.IsPassedOver(one->InteractData()); });
  return meant == found.end() ? nullptr : *meant;
}

void SceneHoldLogic::OnPerformed(Vec2 position) {
  if (_interactable && std::ranges::count(_all.FindAt(position), _interactable) > 0) End(HoldState::Performed);
}

void SceneHoldLogic::End(HoldState state) {
  auto held = std::exchange(_interactable, {});
  if (held) Tell(state, held);
}

void SceneHoldLogic::Tell(HoldState state, const Ref<IInteractable>& interactable) {
  if (_ctx.HoldEvent) _ctx.HoldEvent->Execute({.State = state, .Data = interactable->InteractData()});
}

}  // namespace core
