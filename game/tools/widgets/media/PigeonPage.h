#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
class VectorAnimationWidget;
}  // namespace engine
namespace ui::quor {
class UiButton;
}

namespace tools::widgets {

// A vector animation with both kinds of input: the pigeon pecks when it is tapped, and can be sent to sleep.
class PigeonPage final : public UiComponent {
 public:
  Ref<VectorAnimationWidget> Pigeon;
  Ref<ui::quor::UiButton> Feed;
  Ref<ui::quor::UiButton> Sleep;
  Ref<Text> SleepLabel;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  void SwitchSleep();
  void ShowLabel();

  bool _isAsleep = false;
};

}  // namespace tools::widgets
