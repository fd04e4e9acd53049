#pragma once

#include "engine/scene/Transform.h"

namespace engine {
class Tween;
}

namespace minigames::rhythm {

// Catches each note that touches it, to which the dancer trembles with joy.
class NoteCatcher final : public Component {
 public:
  Ref<Transform> Dancer;
  // Lights up with each catch.
  Ref<Transform> Glow;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  void Catch();
  void Flash();

  Ref<Tween> _tween;
};

}  // namespace minigames::rhythm
