#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Animator;
class SceneObject;
}  // namespace engine

namespace minigames::merge {

// Tells that there is no free cell, or no energy, for a moment.
class BoardIsFullUiView final : public core::UiComponent {
 public:
  // Has the states "Rest" and "Show".
  Ref<Animator> Notice;
  // What the notice says of either.
  Ref<SceneObject> NoRoom, NoEnergy;

  void Fields(engine::Fields& f) override;

  // One that has just come doesn't begin anew.
  void Show() { Show(NoRoom); }
  void ShowNoEnergy() { Show(NoEnergy); }
  // Something else is to be read in its place.
  void Hide();

 private:
  void Show(const Ref<SceneObject>& words);
};

}  // namespace minigames::merge
