#pragma once

#include "game/minigames/stack/StackGameplayVariables.h"

namespace minigames::stack {

// Shows the wind above the tower, along the way of the blocks.
class WindFx final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<SceneObject> WindView;
    Ref<StackGameplayVariables> Variables;
  };

  explicit WindFx(Ctx ctx);

 private:
  void Show(bool isActive) const;

  Ctx _ctx;
  Ref<SceneObject> _wind;
};

}  // namespace minigames::stack
