#pragma once

#include "game/core/view/UiComponent.h"

namespace town {

class LoadingSpinner;

// What a `WaitSign` shows: a disc on a canvas of its own.
class WaitSignView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void Show();
  void Hide();
  // To this point of the screen, or as near to it as the disc is all to be seen.
  void MoveTo(Vec2 screenPoint);

 private:
  Ref<RectTransform> _disc;
  Ref<LoadingSpinner> _spinner;
};

}  // namespace town
