#pragma once

#include "engine/scene/Component.h"

namespace minigames::merge {

class ItemTimerView;

// The marks on an item that tell at a glance what it is good for. They are nearer to the camera than they seem, so no
// toy hides them.
class ItemIndicationView final : public Component {
 public:
  // An order asks for it; there is nothing higher in its chain; it gives things for energy; it is to be opened first.
  Ref<SceneObject> OrderIndicator, SequenceLastIndicator, GeneratorIndicator, ChestAlertIndicator;
  Ref<ItemTimerView> Timer;

  void Fields(engine::Fields& f) override;
  void OnLateUpdate() override;

 private:
  // Where the item and the camera were last.
  std::pair<Vec3, Vec3> _seen;
};

}  // namespace minigames::merge
