#pragma once

#include "game/content/TemplateContent.h"
#include "game/minigames/stack/StackGameplayVariables.h"

namespace minigames::stack {

struct WindView final : Component {
  void Fields(engine::Fields& f) override;

  // Some leaves, and many.
  Ref<SceneObject> Breeze, Gust;
};

// Shows the wind above the tower, along the way of the blocks, and a breeze that goes before it.
class WindFx final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<WindView> View;
    Ref<StackGameplayVariables> Variables;
  };

  explicit WindFx(Ctx ctx);

 private:
  void Show() const;

  Ctx _ctx;
  Ref<WindView> _view;
};

}  // namespace minigames::stack
