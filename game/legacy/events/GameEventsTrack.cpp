/*
 * Keeps a list of events and runs one at a time. State changes, removals and `Run` all lead to
 * `RunNext`, which starts a pass one frame later; that pass picks the best ready event, unless one
 * is still running. Nothing is picked before `Run` has set `_isActive`.
 */
#include "game/legacy/events/GameEventsTrack.h"

#include "engine/base/WeakRef.h"
#include "engine/tasks/Waits.h"

namespace legacy {

void GameEventsTrack::AddEvent(const Ref<IGameEvent>& gameEvent, int priority) {
  _gameEvents.push_back({gameEvent, priority});
  // The weak reference keeps the subscription from holding the event alive.
  AddTo(this, gameEvent->State()->Changes().Subscribe(
                  [this, event = WeakRef(gameEvent)](EventState state) { OnStateChanged(event.Lock(), state); }));
  // One that was cut off the last time may still say that it is running, though it hasn't had its turn.
  auto state = gameEvent->State()->Value();
  if (state != EventState::Running) OnStateChanged(gameEvent, state);
}

void GameEventsTrack::RemoveEvent(const Ref<IGameEvent>& gameEvent) {
  std::erase_if(_gameEvents, [&](const GameEventInfo& info) { return info.GameEvent == gameEvent; });
  if (_runningEvent != gameEvent) return;
  _runningEvent = nullptr;
  RunNext();
}

void GameEventsTrack::Run() {
  // Done while still inactive, so state changes that this causes are ignored, and the one
  // `RunNext` below serves for them.
  ClearCompleted();
  _isActive = true;
  RunNext();
}

void GameEventsTrack::OnStateChanged(const Ref<IGameEvent>& gameEvent, EventState state) {
  if (!_isActive) return;
  if (state == EventState::Running) {
    _runningEvent = gameEvent;
    return;
  }
  bool isOver = gameEvent == _runningEvent;
  if (isOver) _runningEvent = nullptr;
  if (state == EventState::Completed) ClearCompleted();
  // An event that falls back to `Idle` without having had the turn frees nothing, so no pass is
  // needed.
  if (isOver || state != EventState::Idle) RunNext();
}

void GameEventsTrack::RunNext() {
  // However many requests come within a frame, they share one pass.
  if (_isActive && !std::exchange(_isPassPending, true)) RunNextProgress();
}

Task<> GameEventsTrack::RunNextProgress() {
  co_await DelayFrames(1);
  // Cleared before `Run` below, so that an event which completes at once can ask for another pass.
  _isPassPending = false;
  if (IsDisposed()) co_return;
  // Its owner may have ended it in the middle.
  if (_runningEvent && !_runningEvent->IsSpent()) co_return;
  _runningEvent = nullptr;
  auto next = FindNext();
  if (!next) co_return;
  try {
    next->Run();
  } catch (...) {
    Log::Exception();
    // It would fail again and again, and let nobody pass.
    RemoveEvent(next);
    RunNext();
  }
}

Ref<IGameEvent> GameEventsTrack::FindNext() const {
  Ref<IGameEvent> next;
  int priority = std::numeric_limits<int>::max();
  for (auto& info : _gameEvents) {
    bool isReady = info.GameEvent->State()->Value() == EventState::Ready && !info.GameEvent->IsSpent();
    // With `>=` an equal priority doesn't replace the earlier one. Priorities must lie below the
    // largest `int` to be picked at all.
    if (!isReady || info.Priority >= priority) continue;
    next = info.GameEvent;
    priority = info.Priority;
  }
  return next;
}

void GameEventsTrack::ClearCompleted() {
  auto isCompleted = [](const GameEventInfo& info) {
    return info.GameEvent->State()->Value() == EventState::Completed;
  };
  // What they do may bring others.
  for (auto& info : std::vector(_gameEvents)) {
    if (!isCompleted(info)) continue;
    auto repeated = info.GameEvent.As<IGameEventRepeated>();
    repeated ? repeated->Refresh() : info.GameEvent->Dispose();
  }
  std::erase_if(_gameEvents, [](const GameEventInfo& info) { return info.GameEvent->IsSpent(); });
}

}  // namespace legacy
