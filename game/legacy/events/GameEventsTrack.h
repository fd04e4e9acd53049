#pragma once

#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/events/IGameEvent.h"

namespace legacy {

// Gives events their turn, one at a time: of those that are ready the one with the smallest priority, and of several
// such the one that was added first. It doesn't own them. One that fails, or ends in the middle, holds up nobody.
class GameEventsTrack final : public BaseDisposable {
 public:
  void AddEvent(const Ref<IGameEvent>& gameEvent, int priority);
  // It isn't disposed by that.
  void RemoveEvent(const Ref<IGameEvent>& gameEvent);

  // Until then, no event has its turn.
  void Run();
  // In the next frame, if none is running then. Events that have become ready ask for it by themselves.
  void RunNext();

 private:
  // Some of them refer to those who have added others.
  void OnDispose() override {
    _gameEvents.clear();
    _runningEvent = nullptr;
  }

  struct GameEventInfo {
    Ref<IGameEvent> GameEvent;
    int Priority;
  };

  void OnStateChanged(const Ref<IGameEvent>& gameEvent, EventState state);
  Task<> RunNextProgress();
  Ref<IGameEvent> FindNext() const;
  void ClearCompleted();

  std::vector<GameEventInfo> _gameEvents;
  Ref<IGameEvent> _runningEvent;
  bool _isActive = false;
  bool _isPassPending = false;
};

}  // namespace legacy
