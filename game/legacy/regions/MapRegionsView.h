#pragma once

#include "engine/math/Ray.h"
#include "engine/scene/Component.h"
#include "engine/scene/Layers.h"

namespace legacy {

// Finds the ground of a region by a ray. The answers are instance ids of colliders.
class RegionDetectView final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  // Under a point of the picture, whose sides are 0 and 1.
  std::optional<int> ScreenCast(Vec2 viewportPoint) const;
  // Under or above a point of the world.
  std::optional<int> WorldCast(Vec3 position) const;
  std::optional<int> Cast(const Ray& ray) const;

 private:
  LayerMask _castMask = LayerMask::All();
  float _castDistance = 0;
};

// Marks a scene as a map with regions.
class MapRegionsView final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  const Ref<legacy::RegionDetectView>& RegionDetectView() const { return _regionDetectView; }

 private:
  Ref<legacy::RegionDetectView> _regionDetectView;
};

}  // namespace legacy
