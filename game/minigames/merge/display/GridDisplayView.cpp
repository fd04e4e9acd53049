#include "game/minigames/merge/display/GridDisplayView.h"

namespace minigames::merge {

COMPONENT(GridDisplayView)

void GridDisplayView::Fields(engine::Fields& f) {
  f("Size", Size);
  f("Cells", Cells);
  f("TouchHeight", TouchHeight);
}

Vec3 GridDisplayView::PlaceToWorldPos(Vec2 place) const { return Cells->ToWorld(Vec3(place, 0)); }

Vec2 GridDisplayView::RayToPlace(Ray ray) const {
  constexpr Vec2 Nowhere(-1000);
  ray.Origin.y -= TouchHeight;
  return MeetPlane(ray, Cells->LocalToWorld()).value_or(Nowhere);
}

}  // namespace minigames::merge
