#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
class Tween;
}  // namespace engine
namespace ui::quor {
class UiSwipe;
}

namespace tools::widgets {

// A needle that turns to where something is swiped.
class SwipeCompass final : public UiComponent {
 public:
  Ref<ui::quor::UiSwipe> Swipe;
  Ref<Transform> Needle;
  Ref<Text> Direction;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;

 private:
  Ref<Tween> _turning;
};

}  // namespace tools::widgets
