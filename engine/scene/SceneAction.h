#pragma once

#include "engine/scene/SceneObject.h"

namespace engine {

// Something that a scene lets happen when something else does. A component has a list of them as a field and calls
// `DoAll` on it:
//
//     "Finished": [{"On": "Music", "Do": "Pause"}, {"On": "List", "Do": "Select", "With": 3}]
//
// What can be done is told by the components of the object, with `Fields::Action`.
struct SceneAction {
  Ref<SceneObject> On;
  std::string Do;
  Json With;

  void Fields(engine::Fields& f);
};

// Does what the first component of the object that knows this action makes of it. Answers false when none does.
bool DoAction(const SceneObject& object, std::string_view action, const Json& value = {});

// What fails is told in the log, and what is missing is left out.
void DoAll(const std::vector<SceneAction>& actions);

}  // namespace engine
