#pragma once

#include "game/minigames/frame/events/IEventState.h"

namespace minigames::frame {

// An event with one target of 50 points that never moves on, for screens that are looked at without a backend.
class FakeEventState final : public Object, public IEventState {
 public:
  explicit FakeEventState(std::string eventId);

  int CurrentTargetId() const override { return 1; }
  EventTargets Targets() const override { return _targets; }
  Ref<ReadOnlyProperty<bool>> IsDataReady() const override { return _isDataReady; }
  std::string MiniGameId() const override { return {}; }
  std::string EventId() const override { return _eventId; }
  std::optional<api::RewardData> EventReward() const override;
  bool AllTargetsRewarded() const override { return false; }
  int CurrentProgress() const override { return 0; }

  Task<> LoadEventAsync() override { return Task<>::Done(); }
  // Like a backend, these take their time.
  Task<> UpdateEvent() override;
  Task<> UpdateTarget(int target) override;
  Task<> FinishTarget(int target) override;
  void UpdateGameLevel(int) override {}
  void AddScore(int) override {}
  bool TrySetNextTarget() override { return false; }

 private:
  const std::string _eventId;
  const EventTargets _targets;
  const Ref<Property<bool>> _isDataReady = New<Property<bool>>(true);
};

}  // namespace minigames::frame
