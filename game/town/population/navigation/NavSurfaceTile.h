#pragma once

#include "game/town/population/navigation/INavSurfaceView.h"

namespace town::population {

// The surface of a tile. Its shape is an object apart, which stays hidden while the tile comes and goes.
class NavSurfaceTile final : public Component, public INavSurfaceView {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  NavSurfaceRole Role() const override { return _role; }
  float Weight() const override { return _weight; }
  Ref<engine::SceneObject> SceneObject() const override { return _shape; }

 private:
  NavSurfaceRole _role = NavSurfaceRole::None;
  float _weight = 1;
  Ref<engine::SceneObject> _shape;
};

}  // namespace town::population
