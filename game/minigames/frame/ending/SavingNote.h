#pragma once

#include "engine/scene/SceneObject.h"

namespace minigames::frame {

// Says on the card of a won level that the win isn't saved yet, until it is.
class SavingNote final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  // Of these two, one is shown.
  Ref<SceneObject> Pending, Saved;
};

}  // namespace minigames::frame
