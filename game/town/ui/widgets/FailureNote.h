#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class CanvasGroup;
class Text;
class Tween;
}  // namespace engine

namespace town {

// Tells for some seconds, above the town's screens, what has failed and what helps. The player can go on meanwhile.
class FailureNote final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void Tell(const std::string& words);

 private:
  Ref<Text> _words;
  Ref<CanvasGroup> _group;
  float _secondsToRead = 0;
  float _fadeDuration = 0;
  Ref<Tween> _showing;
};

}  // namespace town
