#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace engine {

// Goes through an object and all that is below it, active or not, what is above before what is below. `visit` may
// answer whether to go on below the object that it was given.
template <class Visit>
void ForEachBelow(const Transform& top, const Visit& visit) {
  if constexpr (std::is_void_v<std::invoke_result_t<const Visit&, SceneObject&>>) {
    visit(top.Owner());
  } else if (!visit(top.Owner())) {
    return;
  }
  for (int i = 0; i < top.ChildCount(); ++i) ForEachBelow(top.Child(i), visit);
}

}  // namespace engine
