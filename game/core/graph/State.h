#pragma once

#include "engine/scene/Component.h"

namespace core::graph {

class StateMachine;
class StateNode;

// What happens on the screen while the machine is in a state. It is bound to all states that carry its script id, for
// as long as it is enabled.
class State : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnEnable() override;
  void OnDisable() override;

  const std::string& ScriptId() const { return _scriptId; }

  // Subclasses call these first, then show or hide their screens.
  virtual void OnEnter();
  virtual void OnExit();

 protected:
  // Runs when the state has woken up and found its machine.
  virtual void Init() {}

  const Ref<StateMachine>& StateMachineInstance() const { return _stateMachine; }

 private:
  std::vector<StateNode*> FindNodes(std::string_view purpose) const;

  std::string _scriptId;
  Ref<StateMachine> _stateMachine;
  std::vector<Ref<IDisposable>> _bindings;
};

}  // namespace core::graph
