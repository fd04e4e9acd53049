/*
 * Plays a sound on a click, unless a click handler on the same object takes no clicks at the
 * moment.
 */
#include "engine/canvas/ClickSound.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/sound/Sounds.h"

namespace engine {

COMPONENT(ClickSound)

void ClickSound::Fields(engine::Fields& f) { f("Event", _event); }

void ClickSound::OnPointerClick(PointerEvent&) {
  auto refuses = [](const Ref<Component>& component) {
    auto button = component.As<IPointerClickHandler>();
    // Components that do not handle clicks have no say.
    return button && !button->TakesClicks();
  };
  if (std::ranges::none_of(Owner().Components(), refuses)) The<Sounds>().Play(_event);
}

}  // namespace engine
