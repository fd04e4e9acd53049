#pragma once

#include "engine/scene/Transform.h"

namespace minigames::flick {

class AimView;
class FoodItem;

// A hand that shows how to flick a grocery, again and again, until the player has done so.
class Demonstration final : public Component {
 public:
  Ref<FoodItem> Food;
  Ref<Transform> Hand;
  Ref<AimView> Aim;
  // That of its flick, as a `PhysicsHandler` takes it.
  Vec2 Force{0, 0};

  void Fields(engine::Fields& f) override;
  void OnStart() override;
  void OnUpdate() override;

 private:
  void Show(float share);

  float _time = 0;
  bool _isShown = false;
};

}  // namespace minigames::flick
