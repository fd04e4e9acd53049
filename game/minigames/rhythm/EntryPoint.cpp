/*
 * Registers the scene component that starts the rhythm game, lists its fields by name, and builds
 * a GameEntity from them and the visit's channels.
 */
#include "game/minigames/rhythm/EntryPoint.h"

#include "engine/scene/Register.h"
#include "game/minigames/frame/levels/MinigameNames.h"
#include "game/minigames/frame/visit/ArcadeGame.h"
#include "game/minigames/rhythm/GameEntity.h"
#include "game/minigames/rhythm/notes/NoteLisener.h"
#include "game/minigames/rhythm/rules/RhythmRules.h"
#include "game/minigames/rhythm/song/AudioData.h"

namespace minigames::rhythm {

COMPONENT(EntryPoint)
ARCADE_GAME(frame::MinigameNames::Tunario)

void EntryPoint::Fields(engine::Fields& f) {
  frame::EntryPoint::Fields(f);
  f("Container", Container);
  f("LevelsAmount", LevelsAmount);
  f("Rules", Rules);
  f("AudioData", AudioData);
  f("NoteLisener", NoteLisener);
}

// The fields must be filled by now: the constructor of GameEntity already reads the streams of
// NoteLisener and AudioData.
Ref<IDisposable> EntryPoint::MakeGame(const frame::VisitChannels& visit) {
  return New<GameEntity>(
      {.Visit = visit, .Songs = {Container, LevelsAmount, visit.Level, AudioData, NoteLisener}, .Rules = Rules});
}

}  // namespace minigames::rhythm
