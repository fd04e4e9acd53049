#pragma once

#include "engine/streams/Command.h"
#include "game/core/entity/BaseDisposable.h"

namespace legacy {

class StateSwitcher;
class UserInterfaceContent;

// A state of menus that is made anew each time that it is entered.
class IState : public Object {
 public:
  virtual void Init(const Ref<UserInterfaceContent>& content, StateSwitcher& switcher) = 0;
  virtual void OnEnter() = 0;
  virtual void OnExit() = 0;
};

// What makes each state, by their ids.
class StateMap final : public BaseDisposable {
 public:
  using StateType = std::function<Ref<IState>()>;

  // Throws when two have the same id.
  explicit StateMap(const std::vector<std::pair<std::string, StateType>>& types);

  // Throws for an id that isn't there.
  const StateType& GetStateType(const std::string& stateId) const;

 private:
  std::map<std::string, StateType> _states;
};

// Leaves one state and enters another.
class StateSwitcher final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<UserInterfaceContent> UiContent;
    std::function<StateMap::StateType(const std::string& stateId)> GetStateType;
    Observable<std::string> OnSetState;
  };

  explicit StateSwitcher(Ctx ctx);

 private:
  void SetState(const std::string& stateId);

  const Ctx _ctx;
  Ref<IState> _currentState;
};

}  // namespace legacy
