#pragma once

#include "game/core/view/UiComponent.h"

namespace ui::town {

// A bar that grows with something's progress.
class ProgressBarWidget final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  // From 0 to 1.
  void SetProgress(float progress);

 private:
  Ref<RectTransform> _progressFill;
  float _minWidth = 0;
  float _maxWidth = 0;
};

}  // namespace ui::town
