#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/seasons/EventTargetPref.h"
#include "game/minigames/frame/events/EventTarget.h"
#include "game/minigames/frame/events/IEventState.h"

namespace legacy {

// A season that leads through targets: which there are, and how far the player is. Nothing of it changes while the
// season isn't running or a tutorial is played.
class SeasonalEventState final : public BaseDisposable, public minigames::frame::IEventState {
 public:
  struct Ctx {
    std::string EventId;
    Ref<ReadOnlyProperty<bool>> IsEventAvailable;
    Ref<ReadOnlyProperty<std::string>> UserId;
  };

  explicit SeasonalEventState(Ctx ctx);

  int CurrentTargetId() const override { return _currentTargetId; }
  minigames::frame::EventTargets Targets() const override;
  Ref<ReadOnlyProperty<bool>> IsDataReady() const override { return _isDataReady; }
  std::string MiniGameId() const override { return _miniGameId; }
  std::string EventId() const override { return _ctx.EventId; }
  std::optional<api::RewardData> EventReward() const override { return _eventReward; }
  bool AllTargetsRewarded() const override;
  int CurrentProgress() const override { return _currentProgress; }

  // As soon as the player is known.
  Task<> LoadEventAsync() override;
  // Until the backend has answered, and if it refuses, all stays as it was.
  Task<> UpdateEvent() override;
  Task<> UpdateTarget(int target) override;
  // Finishes the current one, whichever is named, and goes on to the next if that is open.
  Task<> FinishTarget(int target) override;
  void UpdateGameLevel(int level) override;
  void AddScore(int score) override;
  bool TrySetNextTarget() override;

 private:
  using Target = minigames::frame::EventTarget;

  bool CanModify() const;
  bool CanModifyTarget(int target) const { return CanModify() && _targets.contains(target); }
  Target& CurrentTarget() const { return *_targets.at(_currentTargetId); }
  void LoadProgress();
  void SaveProgress() const;

  const Ctx _ctx;
  const EventTargetPref _targetPref;
  const Ref<Property<bool>> _isDataReady = AddTo(this, New<Property<bool>>(false));

  std::map<int, Ref<Target>> _targets;
  int _currentTargetId = 0;
  std::string _miniGameId;
  std::optional<api::RewardData> _eventReward;
  int _currentProgress = 0;
};

}  // namespace legacy
