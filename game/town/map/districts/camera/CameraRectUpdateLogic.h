#pragma once

#include "engine/math/Rect.h"
#include "engine/streams/Property.h"
#include "game/town/map/districts/spots/DistrictGridConfig.h"
#include "game/town/map/districts/spots/DistrictGridLogic.h"

namespace town::map {

// Fits the area over which the camera may move around the districts. Without any, it stays as it was.
class CameraRectUpdateLogic final : public BaseDisposable {
 public:
  static constexpr float ExtraSize = 5;

  struct Ctx {
    DistrictGridConfig GridConfig;
    Ref<DistrictGridLogic> SpotsGrid;
    // Its y is the world's z.
    Ref<Property<Rect>> CameraRect;
  };

  explicit CameraRectUpdateLogic(Ctx ctx);

 private:
  void UpdateCameraRect();

  Ctx _ctx;
};

}  // namespace town::map
