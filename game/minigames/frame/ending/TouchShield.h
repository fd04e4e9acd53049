#pragma once

#include "engine/scene/SceneObject.h"

namespace minigames::frame {

// Lies over the buttons of a card that has just come up. Who was still playing means none of them, so it stays as long
// as somebody taps on, but not so long that a patient finger would wait for it.
class TouchShield final : public Component {
 public:
  Ref<SceneObject> Shield;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnUpdate() override;

 private:
  double _shownAt = 0, _lastTouch = 0;
};

}  // namespace minigames::frame
