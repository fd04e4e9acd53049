/*
 * Opens the town either on the screens the player had open or with a camera glide. The constructor
 * already locks the input, hides the interface and places the camera for the glide, so nothing
 * shows before `Run`. `Run` then picks the way, and falls back to the glide if the screens can't
 * be restored.
 */
#include "game/town/startup/StartupEntity.h"

#include "engine/tasks/Waits.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/camera/ICameraControl.h"
#include "game/town/ui/routing/RouteState.h"

namespace town {

namespace {

// The player waits for the end of it, whatever a published file may say.
constexpr float LongestGlide = 5;

}  // namespace

StartupEntity::StartupEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  SetReady(true);
  // With screens to restore, `_inputLock` stays empty and the camera is left alone.
  if (HasInitialUiState()) return;
  _inputLock.emplace(_ctx.SetInputLocked);
  _ctx.HideUi->Execute();
  _ctx.CameraControl->SetNoControl();
  _ctx.CameraControl->SetDistance(_ctx.TovnikStartZoomConfig.StartDistance);
}

Task<> StartupEntity::Run() {
  if (TryRouteUi()) {
    Finish();
  } else {
    co_await GlideIn();
  }
}

bool StartupEntity::HasInitialUiState() const { return _ctx.InitialUiState && !_ctx.InitialUiState->empty(); }

bool StartupEntity::TryRouteUi() const {
  if (!HasInitialUiState()) return false;
  try {
    _ctx.RouteUi(*_ctx.InitialUiState);
    return true;
  } catch (const std::out_of_range&) {
    Log::Exception();
    return false;
  }
}

Task<> StartupEntity::GlideIn() {
  if (_ctx.Config.StartDelayFrames > 0) co_await DelayFrames(_ctx.Config.StartDelayFrames);
  // The entity can be disposed of during either wait, and `OnDispose` has then released the lock
  // already.
  if (IsDisposed()) co_return;

  // Should another flight take over, the town opens all the same.
  auto& zoom = _ctx.TovnikStartZoomConfig;
  co_await _ctx.CameraControl->Fly({.Position = {zoom.TargetPositionX, zoom.TargetPositionY, zoom.TargetPositionZ},
                                    .Distance = zoom.EndDistance,
                                    .Duration = std::min(zoom.ZoomDurationSec, LongestGlide),
                                    .Ease = Ease::OutCubic});
  if (IsDisposed()) co_return;

  // Released before `Finish`, whose listeners may dispose of the entity. After a failed restore
  // there is no lock, and `reset` does nothing.
  _inputLock.reset();
  Finish();
  TryInvoke(_ctx.HandleStartupComplete);
}

}  // namespace town
