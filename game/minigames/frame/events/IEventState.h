#pragma once

#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/minigames/frame/events/IReadOnlyEventTarget.h"

namespace minigames::frame {

// Where the player stands in a seasonal event that leads through targets, as its screens and its game see it.
class IEventState {
 public:
  virtual ~IEventState() = default;

  virtual int CurrentTargetId() const = 0;
  virtual EventTargets Targets() const = 0;
  // Whether the backend has told of the event.
  virtual Ref<ReadOnlyProperty<bool>> IsDataReady() const = 0;
  virtual std::string MiniGameId() const = 0;
  virtual std::string EventId() const = 0;
  // For the event as a whole; nothing before the backend has told of it.
  virtual std::optional<api::RewardData> EventReward() const = 0;
  virtual bool AllTargetsRewarded() const = 0;
  virtual int CurrentProgress() const = 0;

  virtual Task<> LoadEventAsync() = 0;
  virtual Task<> UpdateEvent() = 0;
  virtual Task<> UpdateTarget(int target) = 0;
  virtual Task<> FinishTarget(int target) = 0;
  virtual void UpdateGameLevel(int level) = 0;
  virtual void AddScore(int score) = 0;
  // Answers whether there is one to play.
  virtual bool TrySetNextTarget() = 0;
};

// Nothing when the event has none, or the backend names none of them.
inline Ref<IReadOnlyEventTarget> CurrentTarget(const IEventState& state) {
  auto targets = state.Targets();
  auto current = targets.find(state.CurrentTargetId());
  return current == targets.end() ? nullptr : current->second;
}

// The first whose reward the player doesn't have. It may still be closed, and the last one current until it opens.
inline Ref<IReadOnlyEventTarget> NextTarget(const IEventState& state) {
  for (auto& [id, target] : state.Targets()) {
    if (target->Status() != EventTargetStatus::RewardCollected) return target;
  }
  return {};
}

// The level that is to be played now. Throws when the event has none.
inline Ref<EventGameLevel> CurrentLevel(const IEventState& state) {
  auto target = CurrentTarget(state);
  return target->Levels().at(target->CurrentGameLevelIndex());
}

}  // namespace minigames::frame
