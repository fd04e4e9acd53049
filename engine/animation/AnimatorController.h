#pragma once

#include "engine/animation/AnimationClip.h"
#include "engine/animation/AnimatorHash.h"
#include "engine/animation/Pose.h"

namespace engine {

// What an animator can show and when it passes from one to the other. All who use it share it. It is checked and
// indexed when it is first used, and must not change afterwards.
class AnimatorController final : public Object {
 public:
  struct Parameter {
    AnimatorHash Name;
    bool IsTrigger;
    float Default;
  };

  struct Motion {
    Ref<AnimationClip> Clip;
    float At = 0;

    std::vector<int> Slots;  // of its tracks in a pose

    void Fields(engine::Fields& f);
  };

  struct State {
    std::string Name;
    // One clip; or several, each at a value of the float `BlendBy`, rising. Those on both sides of its value are mixed
    // and keep in step. A state with neither shows everything as it was found.
    Ref<AnimationClip> Clip;
    std::vector<Motion> Blend;
    std::string BlendBy;
    // A float may multiply the speed.
    float Speed = 1;
    std::string SpeedBy;
    // Each animator that comes to it by itself begins somewhere else in the loop, so that a crowd isn't in step.
    bool StartsAnywhere = false;

    AnimatorHash Hash;
    int BlendParameter = -1, SpeedParameter = -1;

    void Fields(engine::Fields& f);
  };

  // A trigger or a bool is above 0 when it is set.
  struct Condition {
    int Parameter;
    bool IsAbove;
    float Limit;
  };

  struct Transition {
    // From any other state when there is no name.
    std::string From, To;
    // All must hold: "Hide" for a trigger or a bool, "!IsOpen", "Speed > 2", "Speed < 0.1".
    std::vector<std::string> When;
    // Not before so much of the state was played, where 1 is its length.
    float After = 0;
    // How many seconds the one takes to become the other.
    float Duration = 0;

    int FromState = -1, ToState = -1;
    std::vector<Condition> Conditions;

    void Fields(engine::Fields& f);
  };

  std::vector<std::string> Triggers;
  // With the values that they begin with.
  std::map<std::string, bool> Bools;
  std::map<std::string, float> Floats;
  // It begins in the first. Of the transitions, the first that is possible is taken.
  std::vector<State> States;
  std::vector<Transition> Transitions;

  void Fields(engine::Fields& f);

  // Throws `BadData` when it names what it doesn't have.
  void Prepare();
  const std::vector<Parameter>& Parameters() const { return _parameters; }
  const PoseLayout& Layout() const { return _layout; }
  // Both answer -1 when there is none.
  int FindParameter(AnimatorHash name) const;
  int FindState(AnimatorHash name) const;

 private:
  void PrepareState(State& state);
  void PrepareTransition(Transition& transition) const;
  Condition ParseCondition(const std::string& text) const;
  int ParameterNamed(const std::string& name) const;

  std::vector<Parameter> _parameters;
  PoseLayout _layout;
  bool _isPrepared = false;
};

}  // namespace engine
