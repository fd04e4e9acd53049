#pragma once

#include "engine/scene/Component.h"
#include "game/minigames/frame/events/IEventState.h"
#include "game/unused/tools/FakeEventTarget.h"

namespace tools {

// A season that moves on without a backend: its targets are written into the scene.
class FakeEventStateBehaviour final : public Component, public minigames::frame::IEventState {
 public:
  void Fields(engine::Fields& f) override;

  int CurrentTargetId() const override { return _currentTargetId; }
  void SetCurrentTargetId(int id) { _currentTargetId = id; }
  minigames::frame::EventTargets Targets() const override;
  Ref<ReadOnlyProperty<bool>> IsDataReady() const override { return _isDataReady; }
  std::string MiniGameId() const override { return _miniGameId; }
  std::string EventId() const override { return _eventId; }
  std::optional<api::RewardData> EventReward() const override { return _eventReward; }
  bool AllTargetsRewarded() const override;
  int CurrentProgress() const override { return 0; }

  Task<> LoadEventAsync() override { return Task<>::Done(); }
  Task<> UpdateEvent() override { return Request(); }
  Task<> UpdateTarget(int) override { return Request(); }
  // Fills the current target, and goes on to the next one if that can be played.
  Task<> FinishTarget(int target) override;
  void UpdateGameLevel(int level) override;
  void AddScore(int score) override;
  bool TrySetNextTarget() override;

 private:
  Task<> Request() const;
  // Nothing when there is none.
  Ref<FakeEventTarget> Find(int id) const;
  // Throws when there is none.
  FakeEventTarget& Get(int id) const;

  std::string _miniGameId, _eventId;
  int _currentTargetId = 0;
  std::vector<Ref<FakeEventTarget>> _targets;
  api::RewardData _eventReward;
  float _requestDelayMs = 500;
  Ref<Property<bool>> _isDataReady = New<Property<bool>>(true);
};

}  // namespace tools
