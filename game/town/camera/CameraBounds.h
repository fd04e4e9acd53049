#pragma once

#include "engine/math/Rect.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/camera/CameraConfig.h"

namespace town {

// Knows which preset holds: the one for placing districts while that goes on, or else the usual one.
class CameraPresetLogic final : public BaseDisposable {
 public:
  struct Ctx {
    // Two of one name are an error.
    std::vector<Ref<CameraPresetConfig>> Presets;
    Ref<ReadOnlyProperty<bool>> IsDistrictEditMode;
  };

  explicit CameraPresetLogic(Ctx ctx);

  const CameraPresetConfig& Current() const { return *_current; }
  void SetPreset(const std::string& name) { _current = _presets.at(name); }

 private:
  std::map<std::string, Ref<CameraPresetConfig>> _presets;
  Ref<CameraPresetConfig> _current;
};

// Where the camera may look. Points are the world's x and z.
struct RectBoundsLogic {
  Ref<CameraPresetLogic> ConfigPresets;
  Ref<ReadOnlyProperty<engine::Rect>> Rect;

  bool IsInBounds(Vec2 point) const { return Rect->Value().Contains(point); }
  Vec2 Clamp(Vec2 point) const { return glm::clamp(point, Rect->Value().Min, Rect->Value().Max()); }
  // Back towards the rectangle: of length 0 at its edge, and 1 from the end of the padding on.
  Vec2 GetForce(Vec2 point) const;
};

// How far away the camera may be.
struct ZoomBoundsLogic {
  Ref<CameraPresetLogic> ConfigPresets;

  const ZoomBoundsConfig& Config() const { return ConfigPresets->Current().ZoomBoundsConfig; }

  bool IsInBounds(float distance) const { return distance > Config().MinDist && distance < Config().MaxDist; }
  float ClampInner(float distance) const { return std::clamp(distance, Config().MinDist, Config().MaxDist); }
  float ClampOuter(float distance) const { return std::clamp(distance, Config().OuterMin(), Config().OuterMax()); }
  // 0 within the limits, 1 at the end of the near padding and -1 at that of the far one.
  float GetForce(float distance) const;
};

}  // namespace town
