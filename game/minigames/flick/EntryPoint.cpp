/*
 * Starts the flick game for a visit: the scene's music begins to play, and the game gets the
 * visit's channels and the scene's Outlook.
 */
#include "game/minigames/flick/EntryPoint.h"

#include "engine/scene/Register.h"
#include "engine/sound/SoundEmitter.h"
#include "game/minigames/flick/GameEntity.h"
#include "game/minigames/flick/looks/Outlook.h"
#include "game/minigames/frame/levels/MinigameNames.h"
#include "game/minigames/frame/visit/ArcadeGame.h"

namespace minigames::flick {

COMPONENT(EntryPoint)
ARCADE_GAME(frame::MinigameNames::Pantrix)

void EntryPoint::Fields(engine::Fields& f) {
  // Whatever the base lists would be left out without this call.
  frame::EntryPoint::Fields(f);
  f("Music", Music);
  f("Outlook", Outlook);
}

Ref<IDisposable> EntryPoint::MakeGame(const frame::VisitChannels& visit) {
  Music->Play();
  return New<GameEntity>(visit, Outlook);
}

}  // namespace minigames::flick
