/*
 * Gives tests a surface marker that is a plain object, so that role and weight can be set without
 * a component and its fields.
 */
#pragma once

#include "game/town/population/navigation/INavSurfaceView.h"

namespace town::population {

// Makes a surface of an object that has a mesh.
inline Ref<INavSurfaceView> MarkSurface(Ref<SceneObject> shape, NavSurfaceRole role, float weight = 1) {
  struct Marker final : Object, INavSurfaceView {
    NavSurfaceRole Role() const override { return ItsRole; }
    float Weight() const override { return ItsWeight; }
    Ref<engine::SceneObject> SceneObject() const override { return Shape; }

    Ref<engine::SceneObject> Shape;
    NavSurfaceRole ItsRole;
    float ItsWeight;
  };
  auto marker = New<Marker>();
  // Values are matched by place, so both lists must keep the same order.
  std::tie(marker->Shape, marker->ItsRole, marker->ItsWeight) = std::tie(shape, role, weight);
  return marker;
}

}  // namespace town::population
