/*
 * Keeps a vehicle's collider, its offset and its front in step: on awakening it takes the reach
 * from the collider, and any later reach is written back to it by the same method.
 */
#include "game/legacy/traffic/obstacles/ObstacleView.h"

#include "engine/collide/BoxCollider.h"

namespace legacy {

COMPONENT(ObstacleView)
COMPONENT(VehicleObstacleView)

void ObstacleView::Fields(engine::Fields& f) { f("DistanceOffset", DistanceOffset); }

void VehicleObstacleView::Fields(engine::Fields& f) {
  ObstacleView::Fields(f);
  f("Collider", _collider);
}

void VehicleObstacleView::OnAwake() {
  float center = _collider->Center().z, half = _collider->Size().z / 2;
  SetReach(center - half, center + half);
}

void VehicleObstacleView::SetReach(float back, float front) {
  Vec3 center = _collider->Center(), size = _collider->Size();
  // A reach from -1 to 3 gives a center of 1 and a length of 4.
  _collider->SetCenter({center.x, center.y, (front + back) / 2});
  _collider->SetSize({size.x, size.y, front - back});
  // Who comes from behind gets no closer than its back.
  DistanceOffset = back;
  Front = front;
}

}  // namespace legacy
