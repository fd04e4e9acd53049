#include "game/legacy/camera/FogFeature.h"

#include "engine/draw/Camera.h"
#include "engine/draw/PropertyValues.h"
#include "engine/streams/Timers.h"
#include "game/core/ext/FloatRemapExtensions.h"
#include "game/legacy/camera/CameraNavigation.h"

namespace legacy {

FogFeature::FogFeature(Ctx ctx) : _ctx(std::move(ctx)) {
  Update();
  // Once all that moves the camera is through.
  AddTo(this, EveryLateUpdate().Subscribe([this] { Update(); }));
}

void FogFeature::Update() {
  float distance = _ctx.CameraNavigation->TargetDist;
  if (std::exchange(_distance, distance) == distance) return;
  static const PropertyId FogIntensity = "_FogIntensity";
  float intensity = RemapTo01(distance, HeightFrom, HeightTo);
  The<GlobalValues>().SetFloat(FogIntensity, intensity);

  // In multiples of the distance. The picture's upper edge is at 1.14.
  auto& haze = _ctx.CameraNavigation->Owner().GetComponent<Camera>()->Haze;
  haze.Start = distance * std::lerp(1.12f, 1.0f, intensity);
  haze.End = distance * std::lerp(1.4f, 1.3f, intensity);
}

}  // namespace legacy
