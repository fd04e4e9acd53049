#include "game/minigames/runner/EntryPoint.h"

#include "engine/camera/CameraOperator.h"
#include "engine/scene/Register.h"
#include "engine/sound/SoundEmitter.h"
#include "game/minigames/runner/GameEntity.h"
#include "game/minigames/runner/levels/LevelDescription.h"

namespace minigames::runner {

COMPONENT(EntryPoint)

void EntryPoint::Fields(engine::Fields& f) {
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
