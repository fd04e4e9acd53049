/*
 * Starts the hatch game for a visit: it plays the music and makes the game entity from the visit's
 * channels and the level template.
 */
#include "game/minigames/hatch/EntryPoint.h"

#include "engine/scene/Register.h"
#include "engine/sound/SoundEmitter.h"
#include "game/minigames/frame/levels/MinigameNames.h"
#include "game/minigames/frame/visit/ArcadeGame.h"
#include "game/minigames/hatch/GameEntity.h"
#include "game/minigames/hatch/levels/LevelDescription.h"

namespace minigames::hatch {

COMPONENT(EntryPoint)
ARCADE_GAME(frame::MinigameNames::Movaro)

void EntryPoint::Fields(engine::Fields& f) {
  // The base class lists fields of its own, which this override would otherwise leave out.
  frame::EntryPoint::Fields(f);
  f("LevelTemplate", LevelTemplate);
  f("Music", Music);
}

Ref<IDisposable> EntryPoint::MakeGame(const frame::VisitChannels& visit) {
  Music->Play();
  return New<GameEntity>({.Visit = visit, .LevelTemplate = LevelTemplate});
}

}  // namespace minigames::hatch
