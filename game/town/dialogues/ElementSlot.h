#pragma once

#include "engine/scene/Component.h"

namespace town::dialogues {

// The place in a bubble or on the button for a picture of what is talked about. Empty, it takes no room.
class ElementSlot final : public Component {
 public:
  // Shows a copy of the template, or nothing, instead of what was there. Returns the copy.
  Ref<SceneObject> Show(const Ref<SceneObject>& element);

 private:
  Ref<SceneObject> _shown;
};

}  // namespace town::dialogues
