/*
 * Waits until the centre is placed, looks up the tagged animator once, and then shows or hides its
 * object with the onboarding flag. Zoom awaits the same initialization, so it can be called before
 * the figure is found. A greeting set early is kept in _isGreating and handed on by the
 * subscription.
 */
#include "game/town/attractions/architect/ArhitectorEntity.h"

#include "engine/animation/Animator.h"
#include "engine/scene/World.h"
#include "game/town/input/InputLock.h"

namespace town::attractions {

namespace {

constexpr auto ArhitectorObjectTag = "Architector";
constexpr float LookAgainSeconds = 0.2f, LingerSeconds = 1;

Ref<Animator> FindArhitector() {
  // Inactive objects count too, since the figure may be put away until the onboarding shows it.
  for (auto& animator : The<World>().FindAll<Animator>(World::Including::Inactive)) {
    if (animator->Owner().Tag() == ArhitectorObjectTag) return animator;
  }
  Log::Error("can't find arhitector game object with tag {}", ArhitectorObjectTag);
  return nullptr;
}

}  // namespace

// Started in the body, when the members are built; the task is kept for Zoom to await.
ArhitectorEntity::ArhitectorEntity(Ctx ctx) : _ctx(std::move(ctx)) { _initialization = Initialize(); }

Task<> ArhitectorEntity::Initialize() {
  // Disposal is checked on each pass, since the centre may never come and the loop would otherwise
  // go on without an owner.
  while (!IsDisposed() && !_ctx.PlacedDistrictTypes->Contains(data::DistrictType::Centre)) {
    co_await Delay(LookAgainSeconds);
  }
  if (IsDisposed()) co_return;
  _arhitectorAnimator = FindArhitector();
  if (!_arhitectorAnimator) co_return;

  AddTo(this, _ctx.IsOnboardingEnabled->Subscribe([this](bool isEnabled) {
    _arhitectorAnimator->Owner().SetActive(isEnabled);
    // An animator forgets it while it is put away.
    SetGreating(_isGreating);
  }));
}

void ArhitectorEntity::SetGreating(bool isGreating) {
  _isGreating = isGreating;
  if (_arhitectorAnimator) _arhitectorAnimator->SetBool("archi_bool", isGreating);
}

Task<> ArhitectorEntity::Zoom() {
  co_await _initialization;
  // Without a figure it ends here, before the camera or the input has been touched.
  if (IsDisposed() || !_arhitectorAnimator) co_return;
  auto& target = _ctx.ArhitectorFocusPoint ? *_ctx.ArhitectorFocusPoint : _arhitectorAnimator->GetTransform();

  _ctx.CameraControl->SetNoControl();
  // Held until the coroutine ends, so it covers the flight and the lingering, and is released on
  // the early return as well.
  InputLock lock(_ctx.SetInputLocked);
  bool hasArrived = co_await _ctx.CameraControl->Fly({.Position = target.Position(),
                                                      .Distance = _ctx.ZoomDistance,
                                                      .Duration = _ctx.ZoomDurationSec,
                                                      .Ease = Ease::OutCubic,
                                                      .ThenNavigate = false});
  // Otherwise the camera is somebody else's now.
  if (!hasArrived) co_return;
  co_await Delay(LingerSeconds);
  if (!IsDisposed()) _ctx.CameraControl->SetNavigationControl();
}

}  // namespace town::attractions
