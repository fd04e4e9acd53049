#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Vector.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

namespace match3 {

// Bubbles behind the board, which drift the way its chips fall.
class BubblesView final : public Component {
 public:
  struct BubbleDirection {
    IntVec2 Direction{0, 0};
    Ref<SceneObject> Bubbles;

    void Fields(engine::Fields& f);
  };

  void Fields(engine::Fields& f) override;

  void Init(IntVec2 gravity);

  std::vector<BubbleDirection> Directions;
};

}  // namespace match3
