#pragma once

#include "game/town/population/navigation/INavSurfaceView.h"

namespace town::population {

// A surface of a district or a bridge, which has the shape of its own object.
class NavSurfaceView final : public Component, public INavSurfaceView {
 public:
  void Fields(engine::Fields& f) override;

  NavSurfaceRole Role() const override { return _role; }
  float Weight() const override { return _weight; }
  Ref<engine::SceneObject> SceneObject() const override { return &Owner(); }

 private:
  NavSurfaceRole _role = NavSurfaceRole::None;
  float _weight = 1;
};

}  // namespace town::population
