#pragma once

#include "game/core/entity/BaseDisposable.h"

namespace legacy {

class CameraNavigation;

// Veils what is far the more, the higher the camera rises. Shaders can read how much as "_FogIntensity".
class FogFeature final : public BaseDisposable {
 public:
  static constexpr float HeightFrom = 200, HeightTo = 500;

  struct Ctx {
    Ref<legacy::CameraNavigation> CameraNavigation;
  };

  explicit FogFeature(Ctx ctx);

 private:
  void Update();

  Ctx _ctx;
  float _distance = 0;
};

}  // namespace legacy
