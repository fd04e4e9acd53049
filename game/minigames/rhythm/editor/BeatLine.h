#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}

namespace minigames::rhythm {

// A rung of the note editor's ladder, on which notes are laid.
class BeatLine final : public core::UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Ref<Text> Label;

  void Init(float beat);
  float Beat() const { return _beat; }

 private:
  float _beat = -1;
};

}  // namespace minigames::rhythm
