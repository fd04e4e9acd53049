#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Animator;
}

namespace minigames::merge {

// Tells that there is no free cell, for a moment.
class BoardIsFullUiView final : public core::UiComponent {
 public:
  // Has the states "Rest" and "Show".
  Ref<Animator> Notice;

  void Fields(engine::Fields& f) override;

  // One that has just come doesn't begin anew.
  void Show();
  // Something else is to be read in its place.
  void Hide();
};

}  // namespace minigames::merge
