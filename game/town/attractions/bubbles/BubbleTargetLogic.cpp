/*
 * Finds or makes the target over a character, then takes it through reserving, showing, hiding and
 * releasing for one request at a time. While a request is held, a check in each frame hides or
 * shows its bubble as the character enters or leaves a hide area, and the request itself is kept.
 */
#include "game/town/attractions/bubbles/BubbleTargetLogic.h"

#include "engine/scene/ForEachBelow.h"
#include "engine/streams/Timers.h"
#include "game/content/TemplateContent.h"

namespace town::attractions {

namespace {

// Nothing for most models.
Ref<BubbleTarget> FindTargetOf(const Transform& character) {
  Ref<BubbleTarget> target;
  // Answering false keeps the walk out of inactive branches, and ends the descent once a target is
  // found.
  ForEachBelow(character, [&](SceneObject& object) {
    if (!target && object.IsActive()) target = object.GetComponent<BubbleTarget>();
    return !target && object.IsActive();
  });
  return target;
}

}  // namespace

BubbleTargetLogic::BubbleTargetLogic(Ctx ctx) : _ctx(std::move(ctx)), _bubbleId(std::to_string(_ctx.CharacterId)) {
  _target = FindTargetOf(*_ctx.Character);
  if (!_target) _target = AddTo(this, content::AsTemplateContent(_ctx.TargetTemplate, _ctx.Character.Get()))->Get();
  _target->Id = _ctx.CharacterId;
  _target->SetIgnoreTap(true);
  _watch = AddTo(this, New<SerialDisposable>());
  _showTimer = AddTo(this, New<SerialDisposable>());
}

void BubbleTargetLogic::Reserve(BubbleConfig request) {
  _request = std::move(request);
  // Must be known before the watch starts, which acts on changes alone.
  _inBounds = IsInHideArea();
  _watch->Set(EveryFrame().Subscribe([this] { FollowHideAreas(); }));
  if (_inBounds && !_request->IgnoreTap) return TryInvoke(_request->OnComplete);
  Show();
}

void BubbleTargetLogic::Release() {
  Hide();
  _watch->Set(nullptr);
  _request.reset();
}

void BubbleTargetLogic::Abandon() {
  // A copy, because Release clears the request.
  auto request = _request;
  Release();
  if (!request) return;
  TryInvoke(request->OnLost);
  if (request->ShowTime) TryInvoke(request->OnComplete);
}

void BubbleTargetLogic::Show() {
  if (!_ctx.Bubbles->Show({_bubbleId, _request->ViewKey, &_target->GetTransform(), true})) return Abandon();
  _target->SetIgnoreTap(_request->IgnoreTap);
  if (!_request->ShowTime) return TryInvoke(_request->OnComplete);
  _showTimer->Set(Timer(*_request->ShowTime).Subscribe([this] {
    // Releasing first lets the callback find the place free.
    auto onComplete = _request->OnComplete;
    Release();
    TryInvoke(onComplete);
  }));
}

void BubbleTargetLogic::Hide() {
  // A bubble that comes back gets its full time again: one of 2 seconds, hidden after 1, then
  // lasts 2 more.
  _showTimer->Set(nullptr);
  if (_target) _target->SetIgnoreTap(true);
  if (IsShowing()) _ctx.Bubbles->Hide({_bubbleId, true});
}

void BubbleTargetLogic::FollowHideAreas() {
  if (!_target || IsInHideArea() == _inBounds) return;
  _inBounds = !_inBounds;
  if (_inBounds) {
    Hide();
  } else if (!IsShowing()) {
    // One that ignores taps may have been shown inside the area, and is then still up.
    Show();
  }
}

bool BubbleTargetLogic::IsInHideArea() const {
  return std::ranges::any_of(*_ctx.BubbleVisibilityBounds, [this](const Ref<Collider>& area) {
    return area && area->WorldBounds().Contains(_target->GetTransform().Position());
  });
}

}  // namespace town::attractions
