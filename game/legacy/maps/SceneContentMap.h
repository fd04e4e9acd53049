#pragma once

#include "engine/scene/Component.h"

namespace legacy {

// What stands in the scene "Demo" from the start and features work on. They find it with
// `The<World>().Find<SceneContentMap>()`. Each has a field here and a line in the scene.
class SceneContentMap final : public Component {
 public:
  void Fields(engine::Fields& f) override;
};

}  // namespace legacy
