#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}

namespace minigames::frame {

// A bar that is filled from the left, perhaps with the numbers behind it.
class ProgressBar : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  void SetProgress(int current, int target);
  // From 0 to 1.
  void SetProgress(float fraction);
  void SetText(std::string_view current, std::string_view target);

  Ref<RectTransform> ProgressFill;
  // As wide as the fill when it is full.
  Ref<RectTransform> WidthReferenceRect;
  // Takes the fill's place when it is full. This and the texts may be missing.
  Ref<RectTransform> CompleteFill;
  Ref<Text> CurrentText, TargetText;
};

// One that can be brought from one number to another.
class ProgressBarAnim final : public ProgressBar {
 public:
  void SetInitialValues(int start, int end, int target);
  // From 0, the start, to 1, the end.
  void SetBlend(float blend);

 private:
  int _currentProgressStart = 0, _currentProgressEnd = 0, _targetProgress = 0;
};

}  // namespace minigames::frame
