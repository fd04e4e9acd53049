/*
 * Connects the panel that stands models in a scene with the older town. Open hands the panel its
 * callbacks: models and pictures come from the older resources, places from a running position,
 * and the camera flies to what it is told to show. The panel's entity is added to this component,
 * whose position and settings the place callback goes on using.
 */
#include "game/tools/towns/RegionMapTools.h"

#include "engine/draw/Sprite.h"
#include "engine/scene/Register.h"
#include "game/content/AssetKeyInfo.h"
#include "game/legacy/camera/FocusControl.h"
#include "game/legacy/content/ResourcesEntity.h"

namespace tools {

COMPONENT(RegionMapTools)

namespace {

Task<Ref<SceneObject>> OlderModel(std::string key) {
  if (!content::AssetKeyInfo(key).IsKeyValid()) throw ArgumentError("Invalid asset key");
  return The<legacy::ResourcesStatic>().GetAsync<SceneObject>(std::move(key));
}

void FlyTo(Vec3 place) {
  constexpr float ViewDistance = 400, FlightTime = 0.6f;
  auto control = The<legacy::FocusControl>().GetCameraControl();
  if (!control) return;
  using enum legacy::CameraControl::Lock;
  control->SetupTween(0);
  control->AddMoveTween(place, ViewDistance, FlightTime);
  control->RunTween(false, LockWhilePlaying, LockWhilePlaying);
}

}  // namespace

void RegionMapTools::Fields(engine::Fields& f) { f("Models", _models); }

void RegionMapTools::Open(Observable<Ref<Object>> taps) {
  // The place is moved on before it is answered: with an offset of 10 along x, the first model
  // stands at x = -65 and the second at -55.
  auto models = New<AssetDebugEntity>({
      .Config = _models,
      .Taps = std::move(taps),
      .GetModel = OlderModel,
      .GetPicture = [](std::string key) { return The<legacy::ResourcesStatic>().GetAsync<Sprite>(std::move(key)); },
      .NextPlace = [this] { return _lastPosition += _models.Offset; },
      .LookAt = FlyTo,
      .HasOnePanel = true,
  });
  AddTo(this, models)->Open();
}

}  // namespace tools
