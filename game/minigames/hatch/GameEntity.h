#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/frame/visit/VisitChannels.h"
#include "game/minigames/hatch/levels/PlayerProgress.h"

namespace minigames::frame {
class GameShell;
class LevelSet;
class MiniGamesActions;
}  // namespace minigames::frame

namespace minigames::hatch {

class FingerMovement;
class GoalsWidget;
class LevelDescription;
class Round;
class SequenceScenes;
class TimerWidget;

// The hatch game: a heap of things lies in a room, each of them twice. The player drags pairs into the hatch until all
// that the level asks for have come in, or the time is up.
class GameEntity final : public BaseDisposable {
 public:
  struct Ctx {
    frame::VisitChannels Visit;
    Ref<LevelDescription> LevelTemplate;
  };

  explicit GameEntity(Ctx ctx);

  // For the screens of a seasonal event whose game this is: they can have it left.
  const Ref<frame::MiniGamesActions>& EventActions() const { return _eventActions; }

 private:
  void AddShell();
  void AddLevels();
  Ref<SceneObject> MakeLevel(int number);
  // The things fall when the player has seen the help.
  Task<> BeginRound(Ref<SceneObject> level);
  void Follow(const Ref<LevelDescription>& level);
  void End(const Ref<LevelDescription>& level, bool isWon);

  Ctx _ctx;
  Ref<frame::MiniGamesActions> _eventActions;
  Ref<SequenceScenes> _levelDatas;
  PlayerProgress _progress = PlayerProgress::Load();
  const Ref<Property<float>> _timeLeft = AddTo(this, New<Property<float>>());
  Ref<frame::GameShell> _shell;
  Ref<GoalsWidget> _goals;
  Ref<TimerWidget> _timer;
  Ref<FingerMovement> _finger;
  // The player has yet to be shown what to do.
  bool _isNewcomer = false;
  Ref<frame::LevelSet> _levels;
  Ref<Round> _round;
};

}  // namespace minigames::hatch
