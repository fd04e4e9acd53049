/*
 * Converts between world points and cells through the transform of the grid's origin.
 */
#include "game/town/map/decorgrids/DecorGridEntity.h"

namespace town::map {

IntVec2 DecorGridEntity::WorldToCoord(Vec3 point) const {
  // Floored, not truncated: a local x of -0.001 becomes -1, outside the grid, where truncation
  // would give cell 0.
  Vec3 local = glm::floor(_ctx.GridView->Origin->ToLocal(point));
  return IntVec2(local.x, local.z);
}

Vec3 DecorGridEntity::CoordToWorld(IntVec2 cell, bool computeY) const {
  Vec3 corner = _ctx.GridView->Origin->ToWorld(Vec3(cell.x, 0, cell.y));
  if (!computeY) return corner;
  for (auto& surface : _ctx.GridView->Surfaces) {
    if (BoundRectUtils::Contains(surface->Bound, cell))
      return corner + Vec3(0, surface->GetTransform().Position().y, 0);
  }
  return corner;
}

}  // namespace town::map
