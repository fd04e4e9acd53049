#pragma once

#include "engine/streams/Subject.h"
#include "game/core/graph/StateGraph.h"

namespace core::graph {

// Walks a graph of states: a screen asks for another one by its state id, and gets it when the two are linked. There is
// one live machine, the last that woke up.
class StateMachine final : public Component {
 public:
  // Answers whether the machine is in that state now. During a pause, the last request waits for its end.
  static bool ChangeState(const std::string& stateId);
  // Refuses all changes for so many seconds of game time.
  static void LockState(float delay);
  // Nothing when there is no live machine.
  static Ref<StateNode> GetActiveNode();
  // How many changes there have been. As long as it is the same, the player is still where they have asked for
  // something.
  static int StepsTaken();

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnStart() override;
  void OnUpdate() override;

  const Ref<StateGraph>& ActiveGraph() const { return _activeGraph; }
  const Ref<StateNode>& ActiveNode() const { return _activeNode; }
  // The states that each script id stands for.
  const tsl::ordered_map<std::string, std::vector<StateNode*>>& StateMap() const { return _stateMap; }

  // The old and the new state id.
  Observable<std::string, std::string> OnStateChanged() const { return _stateChanged; }

  void Pause() { _paused = true; }
  void Resume() { _paused = false; }

 private:
  bool SwitchTo(const std::string& stateId);
  // Makes a graph ready, and all that its hubs lead to.
  void Collect(StateGraph& graph);

  Ref<StateGraph> _mainGraph;
  Ref<StateGraph> _activeGraph;
  Ref<StateNode> _activeNode;
  std::string _nextStateId;
  std::set<const StateGraph*> _graphs;
  tsl::ordered_map<std::string, std::vector<StateNode*>> _stateMap;
  Subject<std::string, std::string> _stateChanged;
  bool _paused = false;
};

}  // namespace core::graph
