/*
 * Turns the local bounds of a mesh into a rectangle across one axis and draws random points on it.
 * The constructor settles position, rotation and rectangle once, and later calls only read them.
 */
#include "game/unused/town/RectSurfaceLogic.h"

#include "engine/draw/Renderer.h"
#include "engine/random/Random.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace town::population {

COMPONENT(RectSurfaceView)

void RectSurfaceView::Fields(engine::Fields& f) { f("Normal", Normal); }

RectSurfaceLogic::RectSurfaceLogic(const RectSurfaceView& view)
    : _position(view.GetTransform().Position()), _rotation(view.GetTransform().Rotation()) {
  Vec3 lean = glm::abs(view.Normal);
  for (int across = 0; across < 3; ++across) {
    int first = (across + 1) % 3, second = (across + 2) % 3;
    // Strictly the largest, so at most one axis passes. With a tie such as (1, 1, 0) none does,
    // the area stays 0 and each point is the object's position.
    if (lean[across] <= std::max(lean[first], lean[second])) continue;
    _rect = view.Owner().GetComponent<Renderer>()->LocalBounds();
    // The rectangle lies in the plane through the object's origin, whatever the bounds are along
    // this axis.
    _rect.Min[across] = _rect.Max[across] = 0;
    _area = _rect.Size()[first] * _rect.Size()[second];
  }
}

Vec3 RectSurfaceLogic::GetRandomPoint() const {
  Vec3 point;
  for (int axis = 0; axis < 3; ++axis) point[axis] = The<Random>().Float(_rect.Min[axis], _rect.Max[axis]);
  return _position + _rotation * point;
}

}  // namespace town::population
