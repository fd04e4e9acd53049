#pragma once

#include "engine/scene/Component.h"

namespace minigames::frame {

// Makes things fall as fast as a finger that throws them deserves while it is there, and has bodies moved in steps that
// are fine enough for that.
class GravityChanger final : public Component {
 public:
  Vec3 Gravity{0, -60, 0};
  float StepLength = 0.005f;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  Vec3 _baseGravity{0, 0, 0};
};

}  // namespace minigames::frame
