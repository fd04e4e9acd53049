#pragma once

#include "engine/physics/Body.h"

namespace minigames::racer {

// A bridge of planks that fall one after the other as soon as a car has come onto the first. Quick ones get across. It
// is whole again for the next try.
class LooseBridge final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override;
  void OnFixedUpdate() override;

  // In the order in which they fall.
  std::vector<Ref<Transform>> Planks;

 private:
  std::vector<Vec3> _places;
  // Since a car came.
  std::optional<float> _seconds;
};

}  // namespace minigames::racer
