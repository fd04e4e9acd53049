/*
 * Plays nothing: showing and hiding both pass the callback straight on, before they return.
 */
#include "game/ui/bubbles/BaseBubbleAnimation.h"

#include "game/core/invoke/TryInvoke.h"

namespace ui::bubbles {

COMPONENT(BaseBubbleAnimation)

void BaseBubbleAnimation::PlayShow(Callback completed) { TryInvoke(completed); }

void BaseBubbleAnimation::PlayHide(Callback completed) { TryInvoke(completed); }

}  // namespace ui::bubbles
