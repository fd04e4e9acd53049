#pragma once

#include "engine/tweens/Tween.h"
#include "game/core/view/UiComponent.h"

namespace core {
class RoundedFiller;
}
namespace core {
class UIFxEmitter;
}
namespace engine {
class Text;
}
namespace ui::quor {
class UiButton;
}

namespace tools::widgets {

// Fills progress rings further at each click, and starts anew on the next level.
class LevelRing final : public UiComponent {
 public:
  std::vector<Ref<RoundedFiller>> Rings;
  Ref<Text> Level;
  Ref<ui::quor::UiButton> Button;
  Ref<UIFxEmitter> LevelUp;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;

 private:
  void Gain();
  void Show(float progress);

  // In levels.
  float _progress = 7.35f;
  int _level = 7;
  Ref<Tween> _tween;
};

}  // namespace tools::widgets
