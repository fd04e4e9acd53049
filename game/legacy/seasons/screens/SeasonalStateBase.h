#pragma once

#include "engine/scene/World.h"
#include "game/core/graph/State.h"
#include "game/core/graph/StateMachine.h"
#include "game/legacy/seasons/screens/SeasonalScreenUI.h"

namespace legacy {

// A state of the menus that shows something of a season. Who asks for it says of which one:
//
//     SeasonalShowState::EnterToState("cabbo", season.SeasonalBusinessId);
//
// `Setup` alone says it beforehand.
template <class T, class Base = core::graph::State>
class SeasonalStateBase : public Base {
 public:
  static void Setup(std::string gameBusinessId, std::string seasonalBusinessId) {
    SeasonalStateBase& state = *Instance();
    state._gameBusinessId = std::move(gameBusinessId);
    state._seasonalBusinessId = std::move(seasonalBusinessId);
  }

  // Answer whether a way leads there.
  static bool EnterToState() { return core::graph::StateMachine::ChangeState(Instance()->ScriptId()); }
  static bool EnterToState(std::string gameBusinessId, std::string seasonalBusinessId) {
    Setup(std::move(gameBusinessId), std::move(seasonalBusinessId));
    return EnterToState();
  }

  const std::string& GameBusinessId() const { return _gameBusinessId; }
  const std::string& SeasonalBusinessId() const { return _seasonalBusinessId; }

 protected:
  template <class Screen>
  Ref<Screen> ScreenOfSeason() const {
    return TheSeasonalScreen<Screen>(_gameBusinessId, _seasonalBusinessId);
  }

 private:
  static Ref<T> Instance() {
    if (auto state = The<World>().Find<T>()) return state;
    throw NullReference("Nothing happens in this state of a season");
  }

  std::string _gameBusinessId, _seasonalBusinessId;
};

}  // namespace legacy
