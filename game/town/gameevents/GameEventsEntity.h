#pragma once

#include "engine/streams/SerialDisposable.h"
#include "game/town/gameevents/IGameEvents.h"

namespace town {

// Runs the town's game events one at a time: of those that are ready, the one with the smallest priority, and among
// equals the one that came first. It chooses at the next update, among all that has come up until then, and never
// interrupts an event. It disposes the events that are done, and with itself all others.
class GameEventsEntity final : public BaseDisposable, public IGameEvents {
 public:
  using IGameEvents::Add;
  void Add(Ref<IGameEvent> event, int priority) override;
  // Until then events are only collected.
  void Run();

 private:
  struct GameEventInfo final : Object {
    Ref<IGameEvent> GameEvent;
    int Priority = 0;
    Ref<IDisposable> StateSubscription;
    // It has failed, and is passed over until it turns ready anew.
    bool IsSetAside = false;
  };
  enum class Outcome { Completed, Failed, Disposed };

  void OnDispose() override;

  Ref<GameEventInfo> AddEvent(Ref<IGameEvent> event, int priority);
  Task<> TryRunNext();
  Task<> RunEvent(Ref<GameEventInfo> info);
  void EndEvent(const Ref<GameEventInfo>& info, Outcome outcome);
  static void Report(const GameEventInfo& info, std::string_view what);

  std::vector<Ref<GameEventInfo>> _queue;
  Ref<GameEventInfo> _running;
  Ref<SerialDisposable> _completion = New<SerialDisposable>();
  bool _isStarted = false;
  // All who ask before the next update share its one choice. Another in the same frame would come before what an event
  // that has just ended sets off, such as the screen of a link.
  bool _isChoosing = false;
};

}  // namespace town
