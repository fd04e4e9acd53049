/*
 * Hands the scene's camera, camera mount and level template over to a new GameEntity, together
 * with the channels of the visit. The fields have to be filled before MakeGame runs, as it uses
 * the music at once.
 */
#include "game/minigames/runner/EntryPoint.h"

#include "engine/camera/CameraOperator.h"
#include "engine/scene/Register.h"
#include "engine/sound/SoundEmitter.h"
#include "game/minigames/frame/levels/MinigameNames.h"
#include "game/minigames/frame/visit/ArcadeGame.h"
#include "game/minigames/runner/GameEntity.h"
#include "game/minigames/runner/levels/LevelDescription.h"

namespace minigames::runner {

COMPONENT(EntryPoint)
ARCADE_GAME(frame::MinigameNames::Munchet)

void EntryPoint::Fields(engine::Fields& f) {
  // The base has fields of its own, which would stay unread without this call.
  frame::EntryPoint::Fields(f);
  f("Operator", Operator);
  f("CameraMount", CameraMount);
  f("LevelTemplate", LevelTemplate);
  f("Music", Music);
}

Ref<IDisposable> EntryPoint::MakeGame(const frame::VisitChannels& visit) {
  Music->Play();
  return New<GameEntity>(
      {.Visit = visit, .Operator = Operator, .CameraMount = CameraMount, .LevelTemplate = LevelTemplate});
}

}  // namespace minigames::runner
