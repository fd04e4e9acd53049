/*
 * Makes the camera and its control, and adds two helpers for quality and performance.
 * AddCameraControl copies the camera, the touch input and the keyboard, so MakeCamera and
 * AddCameraInput both have to run before it.
 */
#include "game/town/root/wiring/Looks.h"

#include "game/config/quality/PerformanceQualityEntity.h"
#include "game/config/quality/QualityChangeLogic.h"
#include "game/content/TemplateContent.h"
#include "game/town/camera/CameraEntity.h"
#include "game/town/root/TovnikConfig.h"
#include "game/town/root/wiring/Input.h"
#include "game/town/root/wiring/Map.h"
#include "game/town/root/wiring/Town.h"

namespace town::wiring {

void AddQualityChange(Town& town) {
  // An empty name means that no quality change logic is made at all.
  if (auto& name = town.Config->QualityAssetName; !name.empty()) town.Keep(New<config::QualityChangeLogic>(name));
}

void MakeCamera(Town& town) {
  town.Looks->Camera = town.Keep(content::AsTemplateContent(town.Config->CameraConfig->CameraTemplate))->Get();
}

void AddCameraControl(Town& town) {
  auto camera = town.Add<CameraEntity>({
      .Camera = town.Looks->Camera,
      .Config = town.Config->CameraConfig,
      .MultiTouchInput = town.Input->MultiTouch,
      .KeyboardInput = town.Input->Keyboard,
      .CameraRect = town.Looks->CameraBoundRect,
      .IsMapRendering = town.Looks->IsMapRendering,
      .IsDistrictEditMode = town.Map->IsDistrictEditMode,
  });
  // These three are null until now, so whatever copies them, such as the senses of the map, has to
  // be wired later.
  town.Looks->CameraControl = camera;
  town.Looks->CameraDistance = camera->GetCameraTransform()->Distance();
  town.Looks->NormCameraDistance = camera->GetCameraTransform()->NormDistance();
}

void AddPerformanceQuality(Town& town) {
  town.Add<config::PerformanceQualityEntity>({
      .Config = town.Config->PerformanceConfig,
      .Analytics = town.App.Analytics,
  });
}

}  // namespace town::wiring
