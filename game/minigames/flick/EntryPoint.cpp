#include "game/minigames/flick/EntryPoint.h"

#include "engine/scene/Register.h"
#include "engine/sound/SoundEmitter.h"
#include "game/minigames/flick/GameEntity.h"

namespace minigames::flick {

COMPONENT(EntryPoint)

void EntryPoint::Fields(engine::Fields& f) {
  frame::EntryPoint::Fields(f);
  f("Music", Music);
}

Ref<IDisposable> EntryPoint::MakeGame(const frame::VisitChannels& visit) {
  Music->Play();
  return New<GameEntity>(visit);
}

}  // namespace minigames::flick
