#pragma once

#include "game/minigames/frame/events/EventGameLevel.h"
#include "game/minigames/frame/events/IEventState.h"
#include "game/minigames/stack/rules/StackLevel.h"

namespace tools {

// A season of one level, for a game that is started without the town. It can be read, but never moves on: all else
// throws `InvalidOperation`.
class FakeEmulatorGameEventState : public Object, public minigames::frame::IEventState {
 public:
  explicit FakeEmulatorGameEventState(std::string levelName) : _levelName(std::move(levelName)) {}

  int CurrentTargetId() const override { return 1; }
  minigames::frame::EventTargets Targets() const final;
  Ref<ReadOnlyProperty<bool>> IsDataReady() const override { return {}; }
  std::string MiniGameId() const override { return {}; }
  std::string EventId() const override { return {}; }
  std::optional<api::RewardData> EventReward() const override;
  bool AllTargetsRewarded() const override { return false; }
  int CurrentProgress() const override { return 0; }

  Task<> LoadEventAsync() override { return Task<>::Done(); }
  Task<> UpdateEvent() override { Refuse(); }
  Task<> UpdateTarget(int) override { Refuse(); }
  Task<> FinishTarget(int) override { Refuse(); }
  void UpdateGameLevel(int) override { Refuse(); }
  void AddScore(int) override { Refuse(); }
  bool TrySetNextTarget() override { Refuse(); }

 protected:
  virtual Ref<minigames::frame::IEventGameLevelConfig> MakeConfig() const;

 private:
  [[noreturn]] static void Refuse();

  const std::string _levelName;
};

// The same for a tower, in the weather and with the blocks that a developer wants to see.
class FakeEmulatorStackGameEventState final : public FakeEmulatorGameEventState {
 public:
  enum class WindSet { None, Low, Middle, High };
  enum class ExtraBlockSet { None, OnlyBonus, All };

  FakeEmulatorStackGameEventState(WindSet wind, ExtraBlockSet extraBlocks);

 private:
  Ref<minigames::frame::IEventGameLevelConfig> MakeConfig() const override;

  minigames::stack::StackLevel _level;
};

}  // namespace tools
