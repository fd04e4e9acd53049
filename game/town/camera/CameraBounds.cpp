/*
 * Holds the camera's limits and turns overstepping them into a force that leads back. The bounds
 * read the current preset at each call, so a switch of presets takes effect at once.
 */
#include "game/town/camera/CameraBounds.h"

#include "game/core/ext/FloatRemapExtensions.h"

namespace town {

CameraPresetLogic::CameraPresetLogic(Ctx ctx) {
  for (auto& preset : ctx.Presets) {
    if (!_presets.emplace(preset->Name, preset).second)
      throw ArgumentError(fmt::format("There are two camera presets named {}", preset->Name));
  }
  // Subscribed after the map is filled, since SetPreset throws for an unknown name. Current() has
  // nothing to return until a first value arrives.
  AddTo(this, ctx.IsDistrictEditMode->Subscribe([this](bool isEditing) {
    SetPreset(isEditing ? CameraPresetNames::DistrictEdit : CameraPresetNames::Tovnik);
  }));
}

Vec2 RectBoundsLogic::GetForce(Vec2 point) const {
  Vec2 back = Clamp(point) - point;
  float beyond = glm::length(back);
  // Spares the division below a length of zero.
  if (beyond <= 0.00001f) return Vec2(0);
  return back / beyond * RemapTo01(beyond, 0, ConfigPresets->Current().DragBoundsConfig.Padding);
}

float ZoomBoundsLogic::GetForce(float distance) const {
  auto& config = Config();
  // The range runs backwards: with MinDist 100 and a padding of 20 it goes from 100 down to 80, so
  // the force grows as the distance shrinks.
  if (distance < config.MinDist) return RemapTo01(distance, config.MinDist, config.OuterMin());
  if (distance > config.MaxDist) return -RemapTo01(distance, config.MaxDist, config.OuterMax());
  return 0;
}

}  // namespace town
