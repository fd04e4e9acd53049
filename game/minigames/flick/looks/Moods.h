#pragma once

#include "engine/scene/SceneObject.h"

namespace minigames::flick {

// The two faces of a thing, of which one is to be seen.
class Moods final : public Component {
 public:
  Ref<SceneObject> Calm, Joy;

  void Fields(engine::Fields& f) override;
  void OnEnable() override { Cheer(false); }

  void Cheer(bool isGlad);
};

}  // namespace minigames::flick
