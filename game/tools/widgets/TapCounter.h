#pragma once

#include "engine/tweens/Tween.h"
#include "game/core/view/UiComponent.h"

namespace ui::quor {
class DynamicTextView;
class UiButton;
}  // namespace ui::quor

namespace tools::widgets {

// Counts on at each tap on one of its buttons: at once, or through the numbers in between, as many as there are frames.
class TapCounter final : public UiComponent {
 public:
  Ref<ui::quor::DynamicTextView> Count;
  std::vector<Ref<ui::quor::UiButton>> Buttons;
  int Value = 0;
  int Step = 1;
  float Duration = 0;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  void Add();

  float _shown = 0;
  Ref<Tween> _tween;
};

}  // namespace tools::widgets
