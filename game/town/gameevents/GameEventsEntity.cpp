/*
 * Keeps the events sorted by priority and runs the first that is ready. Adding, starting, a change
 * to ready and the end of an event all lead to TryRunNext, which waits for an update, chooses, and
 * hands over to RunEvent. An event ends by completion, disposal or an exception, and EndEvent
 * heeds only the first of these, as later ones no longer find it in _running. An event stays in
 * the queue while it runs.
 */
#include "game/town/gameevents/GameEventsEntity.h"

#include "engine/base/Log.h"
#include "engine/tasks/Waits.h"

namespace town {

void GameEventsEntity::Add(Ref<IGameEvent> event, int priority) {
  if (IsDisposed()) return event->Dispose();
  AddEvent(std::move(event), priority);
}

void GameEventsEntity::Run() {
  _isStarted = true;
  TryRunNext();
}

void GameEventsEntity::OnDispose() {
  _completion->Dispose();
  _running = nullptr;
  // Emptied before the loop, so that nothing set off by a disposal can change the list being
  // walked. One failure doesn't keep the others from being disposed.
  for (auto& info : std::exchange(_queue, {})) {
    info->StateSubscription->Dispose();
    LogFailures([&] { info->GameEvent->Dispose(); });
  }
}

Ref<GameEventsEntity::GameEventInfo> GameEventsEntity::AddEvent(Ref<IGameEvent> event, int priority) {
  auto info = New<GameEventInfo>();
  info->GameEvent = std::move(event);
  info->Priority = priority;
  // Captures a plain pointer, as a Ref would make the info and its subscription keep each other
  // alive.
  info->StateSubscription = info->GameEvent->State()->Changes().Subscribe([this, info = info.Get()](EventState state) {
    if (state != EventState::Ready) return;
    info->IsSetAside = false;
    TryRunNext();
  });
  // Goes behind its equals: a 2 added to 1, 2, 2, 5 lands before the 5.
  _queue.insert(std::ranges::upper_bound(_queue, priority, {}, [](auto& other) { return other->Priority; }), info);
  TryRunNext();
  return info;
}

Task<> GameEventsEntity::TryRunNext() {
  // Before the start _isChoosing stays untouched, or Run could never get through.
  if (!_isStarted || std::exchange(_isChoosing, true)) co_return;
  co_await Yield();
  _isChoosing = false;
  if (IsDisposed() || _running) co_return;
  auto next = std::ranges::find_if(
      _queue, [](auto& info) { return !info->IsSetAside && info->GameEvent->State()->Value() == EventState::Ready; });
  if (next != _queue.end()) RunEvent(*next);
}

Task<> GameEventsEntity::RunEvent(Ref<GameEventInfo> info) {
  _running = info;
  _completion->Set(info->GameEvent->Complete().Subscribe([this, info] { EndEvent(info, Outcome::Completed); },
                                                         [this, info] { EndEvent(info, Outcome::Disposed); }));
  // Its maker has disposed it while it waited.
  if (_running != info) co_return;

  Report(*info, "started");
  try {
    co_await info->GameEvent->Run();
  } catch (const OperationCancelled&) {
    EndEvent(info, Outcome::Failed);
  } catch (...) {
    Log::Exception();
    EndEvent(info, Outcome::Failed);
  }
}

void GameEventsEntity::EndEvent(const Ref<GameEventInfo>& info, Outcome outcome) {
  if (_running != info) return;
  auto ended = std::exchange(_running, nullptr);
  if (outcome == Outcome::Completed) Report(*ended, "completed");
  _completion->Set(nullptr);
  ended->StateSubscription->Dispose();
  std::erase(_queue, ended);

  // The choice comes only after a yield, so by then the event below is back in the queue and
  // marked if it failed.
  TryRunNext();
  if (outcome != Outcome::Disposed && ended->GameEvent->IsRepeatable()) {
    AddEvent(ended->GameEvent, ended->Priority)->IsSetAside = outcome == Outcome::Failed;
  } else {
    ended->GameEvent->Dispose();
  }
}

void GameEventsEntity::Report(const GameEventInfo& info, std::string_view what) {
  auto& event = *info.GameEvent;
  Log::Info("[GameEventsTrackLogic] {} ({}) {}", ShortTypeName(typeid(event)), info.Priority, what);
}

}  // namespace town
