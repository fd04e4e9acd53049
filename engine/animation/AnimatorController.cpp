/*
 * Turns the names, clips and conditions of a controller into indices and numbers, once, so that
 * playing needs no text. Parameters are gathered before states, and states before transitions,
 * because each step looks up what an earlier one has filled in. The states hand the tracks of
 * their clips to one shared pose layout and keep the slots they get back. What can't be resolved
 * ends in BadData.
 */
#include "engine/animation/AnimatorController.h"

#include "engine/scene/Register.h"

namespace engine {

RECORD(AnimatorController)

namespace {

template <class T>
int IndexByHash(const std::vector<T>& items, AnimatorHash name, AnimatorHash T::* hash) {
  // The first match counts: a name that is both a trigger and a float means the trigger, since
  // Prepare lists triggers first.
  auto found = std::ranges::find(items, name, hash);
  return found == items.end() ? -1 : int(found - items.begin());
}

}  // namespace

void AnimatorController::Motion::Fields(engine::Fields& f) {
  f("Clip", Clip);
  f("At", At);
}

void AnimatorController::State::Fields(engine::Fields& f) {
  f("Name", Name);
  f("Clip", Clip);
  f("Blend", Blend);
  f("BlendBy", BlendBy);
  f("Speed", Speed);
  f("SpeedBy", SpeedBy);
  f("StartsAnywhere", StartsAnywhere);
}

void AnimatorController::Transition::Fields(engine::Fields& f) {
  f("From", From);
  f("To", To);
  f("When", When);
  f("After", After);
  f("Duration", Duration);
}

void AnimatorController::Fields(engine::Fields& f) {
  f("Triggers", Triggers);
  f("Bools", Bools);
  f("Floats", Floats);
  f("States", States);
  f("Transitions", Transitions);
}

int AnimatorController::FindParameter(AnimatorHash name) const {
  return IndexByHash(_parameters, name, &Parameter::Name);
}
int AnimatorController::FindState(AnimatorHash name) const { return IndexByHash(States, name, &State::Hash); }

void AnimatorController::Prepare() {
  if (_isPrepared) return;
  if (States.empty()) throw BadData("an animator needs a state");
  _parameters.clear();
  for (auto& name : Triggers) _parameters.push_back({name, true, 0});
  for (auto& [name, value] : Bools) _parameters.push_back({name, false, float(value)});
  for (auto& [name, value] : Floats) _parameters.push_back({name, false, value});
  for (auto& state : States) PrepareState(state);
  for (auto& transition : Transitions) PrepareTransition(transition);
  // Set last, so that a controller that threw is checked again at the next call.
  _isPrepared = true;
}

void AnimatorController::PrepareState(State& state) {
  state.Hash = state.Name;
  if (!state.BlendBy.empty()) state.BlendParameter = ParameterNamed(state.BlendBy);
  if (!state.SpeedBy.empty()) state.SpeedParameter = ParameterNamed(state.SpeedBy);
  // A single clip becomes a blend of one, so that both kinds are prepared alike. With neither, an
  // empty clip stands in, which sets nothing. A clip beside a filled blend is passed over.
  if (state.Blend.empty()) state.Blend.push_back({.Clip = state.Clip ? state.Clip : New<AnimationClip>()});
  std::ranges::sort(state.Blend, {}, &Motion::At);
  for (auto& motion : state.Blend) {
    if (!motion.Clip || motion.Clip->Length <= 0)
      throw BadData(fmt::format("'{}' has a clip of no length", state.Name));
    motion.Slots.clear();
    // Slots run parallel to the tracks. The same property gets the same slot in every state, so
    // poses of two states can be mixed number by number.
    for (auto& track : motion.Clip->Tracks) motion.Slots.push_back(_layout.SlotFor(track.On, track.Set));
  }
}

void AnimatorController::PrepareTransition(Transition& transition) const {
  auto stateNamed = [this](const std::string& name) {
    int index = FindState(name);
    if (index < 0) throw BadData(fmt::format("there is no state '{}'", name));
    return index;
  };
  transition.ToState = stateNamed(transition.To);
  if (!transition.From.empty()) transition.FromState = stateNamed(transition.From);
  transition.Conditions.clear();
  for (auto& text : transition.When) transition.Conditions.push_back(ParseCondition(text));
}

// "!IsOpen" becomes "below 0.5", "Hide" becomes "above 0", and "Speed > 2" keeps its sign and
// limit. The words need spaces between them: "Speed>2" is taken for the name of a parameter, and
// throws unless there is one called that.
AnimatorController::Condition AnimatorController::ParseCondition(const std::string& text) const {
  if (text.starts_with('!')) return {ParameterNamed(text.substr(1)), false, 0.5f};
  std::istringstream words(text);
  std::string name, sign;
  float limit = 0;
  if (!(words >> name >> sign)) return {ParameterNamed(name), true, 0};
  if ((sign != ">" && sign != "<") || !(words >> limit)) throw BadData(fmt::format("'{}' is no condition", text));
  return {ParameterNamed(name), sign == ">", limit};
}

int AnimatorController::ParameterNamed(const std::string& name) const {
  int index = FindParameter(name);
  if (index < 0) throw BadData(fmt::format("there is no parameter '{}'", name));
  return index;
}

}  // namespace engine
