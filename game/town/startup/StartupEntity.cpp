#include "game/town/startup/StartupEntity.h"

#include "engine/tasks/Waits.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/ui/routing/RouteState.h"

namespace town {

namespace {

// The player waits for the end of it, whatever a published file may say.
constexpr float LongestGlide = 5;

}  // namespace

StartupEntity::StartupEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  SetReady(true);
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
  // Before a screen takes its picture of the town.
  if (_ctx.LookAt) _ctx.CameraControl->Fly(FlightIn(0));
  try {
    _ctx.RouteUi(*_ctx.InitialUiState);
    return true;
  } catch (const std::out_of_range&) {
    Log::Exception();
    return false;
  }
}

CameraFlight StartupEntity::FlightIn(float seconds) const {
  auto& zoom = _ctx.TovnikStartZoomConfig;
  Vec3 usual{zoom.TargetPositionX, zoom.TargetPositionY, zoom.TargetPositionZ};
  return {.Position = _ctx.LookAt.value_or(usual),
          .Distance = zoom.EndDistance,
          .Duration = seconds,
          .Ease = Ease::OutCubic};
}

Task<> StartupEntity::GlideIn() {
  if (_ctx.Config.StartDelayFrames > 0) co_await DelayFrames(_ctx.Config.StartDelayFrames);
  if (IsDisposed()) co_return;

  // Should another flight take over, the town opens all the same.
  co_await _ctx.CameraControl->Fly(FlightIn(std::min(_ctx.TovnikStartZoomConfig.ZoomDurationSec, LongestGlide)));
  if (IsDisposed()) co_return;

  _inputLock.reset();
  Finish();
  TryInvoke(_ctx.HandleStartupComplete);
}

}  // namespace town
