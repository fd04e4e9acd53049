#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Layers.h"

namespace engine {
class BoxCollider;
}

namespace legacy {

// Watches a place: the box of its collider, which belongs on a layer that nobody looks at.
class ObstacleTrackerView final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  // Whether something on the layers that it watches is there at the moment.
  bool HasObstacle() const;

 private:
  Ref<BoxCollider> _place;
  LayerMask _mask;
};

}  // namespace legacy
