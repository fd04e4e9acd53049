#pragma once

#include "engine/scene/Component.h"
#include "game/minigames/racer/wheels/Sketches.h"

namespace minigames::racer {

// A piece of a lane, as long and as much higher at its end as it says. The next one begins there.
class CoursePiece final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  float Length = 0, Rise = 0;
  // What gets over it best.
  Sketch Wheel = Sketch::Circle;
};

}  // namespace minigames::racer
