#include "engine/canvas/ClickSound.h"

#include "engine/scene/Register.h"
#include "engine/sound/Sounds.h"

namespace engine {

COMPONENT(ClickSound)

void ClickSound::Fields(engine::Fields& f) { f("Event", _event); }

void ClickSound::OnPointerClick(PointerEvent&) { The<Sounds>().Play(_event); }

}  // namespace engine
