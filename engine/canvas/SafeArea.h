#pragma once

#include "engine/math/Rect.h"
#include "engine/scene/Component.h"

namespace engine {

// Ties its object to the part of the screen that no notch and no bar of the system covers, as if the object above,
// which must fill the screen, ended there. Where nothing is covered it makes no difference.
class SafeArea final : public Component {
 public:
  // Whether it also ends above the bar at the bottom. Lists go on below that.
  bool Bottom = true;

  void Fields(engine::Fields& f) override { f("Bottom", Bottom); }
  void OnAwake() override;
  void OnLateUpdate() override;

 private:
  // Its anchors as designed, and the area that they are tied to now.
  Vec2 _min{0, 0}, _max{1, 1};
  Rect _area{{0, 0}, {1, 1}};
};

}  // namespace engine
