#pragma once

#include "engine/tasks/CompletionSource.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/frame/mediator/LevelStart.h"
#include "game/minigames/frame/visit/VisitChannels.h"

namespace app {
class ILoaderScreen;
}
namespace engine {
class SoundEmitter;
}

namespace minigames::frame {

class LevelEnding;

// A player's stay in an arcade game, from the first level that is paid for to the way home.
class Visit final : public BaseDisposable {
 public:
  struct Ctx {
    std::string GameId;
    std::function<void()> GoHome;
    // Covers what takes long. May be missing.
    Ref<app::ILoaderScreen> Loader;
  };
  using GameMaker = std::function<Ref<IDisposable>(const VisitChannels&)>;

  explicit Visit(Ctx ctx);
  ~Visit() override;

  // The one that is under way; nothing in a game that was opened by itself.
  static Ref<Visit> Current();

  // Has the first level started, which costs energy. Who names one, counted from 0, begins there instead of at the
  // player's.
  Task<LevelStart> Start(std::optional<int> level = {});
  // The game ends with the visit.
  void Begin(const GameMaker& makeGame);
  // Fails when the game couldn't be made.
  Task<> GameBegun() const { return _begun.GetTask(); }
  // By which the game speaks with the visit.
  VisitChannels Channels() const { return {_level, _finish, _actions}; }
  // Instead of going home.
  void GiveUp();

 private:
  void OnDispose() override;

  void BeginLevel();
  Task<> EndLevel(bool isWon);
  Task<> PlayOn();
  // To the level that the backend names, if it does.
  void Advance(std::optional<int> playersLevel);
  void Leave();
  void GoHome();

  // Behind the loader, if it takes longer than a moment.
  template <class T>
  Task<T> Covered(Task<T> work);
  void PauseSounds(bool isPaused);

  Ctx _ctx;
  const Ref<Property<int>> _level = AddTo(this, New<Property<int>>());
  const Ref<Command<bool>> _finish = AddTo(this, New<Command<bool>>());
  const Ref<CommonGameActions> _actions;
  Ref<LevelEnding> _ending;
  CompletionSource<> _begun;
  std::vector<Ref<SoundEmitter>> _pausedSounds;
  // Instead of the backend.
  bool _countsLevels = false;
  bool _hasWon = false;
  bool _isLevelOpen = false, _isStarting = false, _isLeaving = false;
};

}  // namespace minigames::frame
