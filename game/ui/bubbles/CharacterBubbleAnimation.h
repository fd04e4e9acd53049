#pragma once

#include "game/ui/bubbles/BaseBubbleAnimation.h"

namespace ui::town {
class GroupShowHideAnimation;
}

namespace ui::bubbles {

// A bubble that comes and goes by its poses.
class CharacterBubbleAnimation final : public BaseBubbleAnimation {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  void PlayShow(Callback completed) override;
  void PlayHide(Callback completed) override;

 private:
  void Leave();

  Ref<town::GroupShowHideAnimation> _showHideAnimation;
  // While it is on its way out.
  std::optional<Callback> _onHidden;
};

}  // namespace ui::bubbles
