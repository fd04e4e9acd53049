#include "game/unused/tools/FakeEmulatorGameEventState.h"

#include "game/minigames/stack/rules/StackEventGameLevelConfig.h"
#include "game/unused/tools/FakeEventTarget.h"

namespace tools {

using namespace minigames::frame;
using minigames::stack::BlockType;
using minigames::stack::WindRule;

namespace {

using WindSet = FakeEmulatorStackGameEventState::WindSet;

std::optional<WindRule> WindOf(WindSet set) {
  switch (set) {
    case WindSet::None: return {};
    case WindSet::Low: return WindRule{6, 8, 10, 15, 1.5f};
    case WindSet::Middle: return WindRule{10, 12, 10, 15, 1.5f};
    case WindSet::High: return WindRule{12, 15, 15, 20, 1.5f};
  }
  return {};
}

}  // namespace

EventTargets FakeEmulatorGameEventState::Targets() const {
  return {{1, New<EventTarget>(FixedTarget({New<EventGameLevel>(_levelName, MakeConfig())}))}};
}

std::optional<api::RewardData> FakeEmulatorGameEventState::EventReward() const { return {}; }

Ref<IEventGameLevelConfig> FakeEmulatorGameEventState::MakeConfig() const {
  return New<PointsEventGameLevelConfig>(10);
}

void FakeEmulatorGameEventState::Refuse() { throw InvalidOperation("A season for trying a game can't be changed"); }

FakeEmulatorStackGameEventState::FakeEmulatorStackGameEventState(WindSet wind, ExtraBlockSet extraBlocks)
    : FakeEmulatorGameEventState("someLevelName") {
  _level.Speed = {.Initial = 2, .Increment = 0.015f};
  _level.Wind = WindOf(wind);
  if (extraBlocks != ExtraBlockSet::None) _level.ExtraBlocks[BlockType::Bonus] = {3, 4, 15, 17};
  if (extraBlocks == ExtraBlockSet::All) _level.ExtraBlocks[BlockType::Stinky] = {8, 10, 5, 6};
}

Ref<IEventGameLevelConfig> FakeEmulatorStackGameEventState::MakeConfig() const {
  return New<minigames::stack::StackEventGameLevelConfig>(_level);
}

}  // namespace tools
