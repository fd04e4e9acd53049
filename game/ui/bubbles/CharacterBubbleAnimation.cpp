#include "game/ui/bubbles/CharacterBubbleAnimation.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/ui/town-common/GroupShowHideAnimation.h"

namespace ui::bubbles {

COMPONENT(CharacterBubbleAnimation)

void CharacterBubbleAnimation::Fields(engine::Fields& f) { f("ShowHideAnimation", _showHideAnimation); }

// Being put away stops the poses wherever they are, and one that comes from a pool has gone before.
void CharacterBubbleAnimation::OnEnable() {
  if (_onHidden) {
    Leave();
  } else if (_showHideAnimation) {
    _showHideAnimation->ResetToShow();
  }
}

void CharacterBubbleAnimation::PlayShow(Callback completed) {
  _onHidden.reset();
  _showHideAnimation->ResetToHide();
  _showHideAnimation->PlayShow(std::move(completed));
}

void CharacterBubbleAnimation::PlayHide(Callback completed) {
  _onHidden = std::move(completed);
  Leave();
}

void CharacterBubbleAnimation::Leave() {
  _showHideAnimation->PlayHide(OnBehalfOf(this, [this] { TryInvoke(std::exchange(_onHidden, {}).value()); }));
}

}  // namespace ui::bubbles
