#pragma once

#include "engine/scene/SceneObject.h"

namespace minigames::frame {

// Says on the card of a won level whose reward isn't known what has become of the win.
class SavingNote final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  // Of these, one is shown.
  Ref<SceneObject> Pending, Saved, Refused;
};

}  // namespace minigames::frame
