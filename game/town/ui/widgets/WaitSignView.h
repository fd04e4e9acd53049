#pragma once

#include "game/core/view/UiComponent.h"

namespace town {

class LoadingSpinner;

// What a `WaitSign` shows: a disc on a canvas of its own.
class WaitSignView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  // The disc comes to this point of the screen, or as near to it as it is all to be seen.
  void Show(Vec2 screenPoint);
  void Hide();

 private:
  Ref<RectTransform> _disc;
  Ref<LoadingSpinner> _spinner;
};

}  // namespace town
