/*
 * Makes the stack game for a visit, handing a new StackGameEntity the visit's channels and the
 * provider that Fields names.
 */
#include "game/minigames/stack/EntryPoint.h"

#include "engine/scene/Register.h"
#include "game/minigames/frame/levels/MinigameNames.h"
#include "game/minigames/frame/visit/ArcadeGame.h"
#include "game/minigames/stack/StackGameEntity.h"

namespace minigames::stack {

COMPONENT(EntryPoint)
ARCADE_GAME(frame::MinigameNames::Stack)

void EntryPoint::Fields(engine::Fields& f) {
  // Without this call the fields of the shared entry point would be left out.
  frame::EntryPoint::Fields(f);
  f("GameProvider", GameProvider);
}

Ref<IDisposable> EntryPoint::MakeGame(const frame::VisitChannels& visit) {
  return New<StackGameEntity>({visit, GameProvider});
}

}  // namespace minigames::stack
