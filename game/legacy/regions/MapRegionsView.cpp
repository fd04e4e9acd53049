/*
 * Finds what lies under a point of the screen or the map by casting a ray, and answers with the
 * instance id of the collider hit, or nothing.
 */
#include "game/legacy/regions/MapRegionsView.h"

#include "engine/collide/Colliders.h"
#include "engine/draw/Camera.h"

namespace legacy {

COMPONENT(RegionDetectView)
COMPONENT(MapRegionsView)

void RegionDetectView::Fields(engine::Fields& f) {
  f("CastMask", _castMask);
  f("CastDistance", _castDistance);
}

std::optional<int> RegionDetectView::ScreenCast(Vec2 viewportPoint) const {
  auto camera = Camera::Main();
  return camera ? Cast(camera->ViewportToRay(viewportPoint)) : std::nullopt;
}

std::optional<int> RegionDetectView::WorldCast(Vec3 position) const {
  // The height of the position is ignored. With a distance of 100, the ray runs from y = 50 down
  // to -50, so ground near zero is met midway.
  return Cast({{position.x, _castDistance * 0.5f, position.z}, {0, -1, 0}});
}

std::optional<int> RegionDetectView::Cast(const Ray& ray) const {
  auto hit = The<Colliders>().Cast(ray, _castDistance, _castMask);
  return hit ? std::optional(hit->Collider->InstanceId()) : std::nullopt;
}

void MapRegionsView::Fields(engine::Fields& f) { f("RegionDetectView", _regionDetectView); }

}  // namespace legacy
