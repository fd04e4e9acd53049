/*
 * Reacts to the streams of its context: a click on the chosen building makes the event wanted, and
 * a run points arrow and camera at the spot once the placing screen is active. A purchase ends the
 * run as Completed; the placing screen closing or the main screen becoming idle ends it as Idle.
 * Focus and Finish do nothing unless the state is Running, so the streams may fire at any time.
 */
#include "game/legacy/events/TovnikBuildingPlacementEvent.h"

#include "game/legacy/camera/CameraControl.h"
#include "game/legacy/regions/SpotsController.h"

namespace legacy {

TovnikBuildingPlacementEvent::TovnikBuildingPlacementEvent(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.OnBuildingPlaceClick.Subscribe([this](const std::string& businessId) {
    if (businessId == _ctx.BuildingBusinessId && TryInvoke(_ctx.IsHardOnboardingComplete)) SetWanted(true);
  }));
  AddTo(this, _ctx.IsPlaceBuildingScreenActive->Changes().Subscribe(
                  [this](bool isActive) { isActive ? Focus() : Finish(EventState::Idle); }));
  AddTo(this, _ctx.BuildingPurchased.Subscribe([this] { Finish(EventState::Completed); }));
  // Without a house to place, nobody else should have to wait.
  AddTo(this, _ctx.IsMainScreenIdle->Changes().Subscribe([this](bool isIdle) {
    if (isIdle) Finish(EventState::Idle);
  }));
}

// Looks at the value itself, as the main screen may have become idle before the run began. If the
// placing screen isn't active yet, Focus returns at once and is called again when it is.
void TovnikBuildingPlacementEvent::OnRun() { _ctx.IsMainScreenIdle->Value() ? Finish(EventState::Idle) : Focus(); }

void TovnikBuildingPlacementEvent::Focus() {
  // The middle of what will stand there, as the camera sees it.
  constexpr Vec3 Behind(-6, 0, -6);
  constexpr float Delay = 1, Distance = 600, Duration = 2;
  if (_state->Value() != EventState::Running || !_ctx.IsPlaceBuildingScreenActive->Value()) return;
  TryInvoke(_ctx.LockCloseButton);
  Vec3 target = SpotsController::Instance()->GetSpot(_ctx.SpotId)->GetTransform().Position() + Behind;
  _isPointing = true;
  TryInvoke(_ctx.ShowSpotArrow, target);
  auto& camera = *_ctx.CameraControl;
  camera.SetNavigationLock(true);
  camera.SetupTween(Delay);
  camera.AddMoveTween(target, Distance, Duration);
  camera.RunTween(false, CameraControl::Lock::LockAndHold, CameraControl::Lock::LockWhilePlaying);
}

void TovnikBuildingPlacementEvent::Finish(EventState state) {
  if (_state->Value() != EventState::Running) return;
  // Undoes the arrow and the navigation lock only if Focus has set them, so a run that never
  // pointed leaves the camera alone.
  if (std::exchange(_isPointing, false)) {
    TryInvoke(_ctx.HideSpotArrow);
    _ctx.CameraControl->SetNavigationLock(false);
  }
  _state->Set(state);
}

}  // namespace legacy
