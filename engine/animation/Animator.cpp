#include "engine/animation/Animator.h"

#include "engine/base/Log.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/ForEachBelow.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneAction.h"

namespace engine {

COMPONENT(Animator)

namespace {

// What frame times that are added up may fall short of the end of a clip.
constexpr double ProgressRounding = 1e-5;

void MixInto(Pose& pose, const Pose& other, float share) {
  for (size_t i = 0; i < pose.size(); ++i) pose[i] += (other[i] - pose[i]) * share;
}

}  // namespace

void Animator::Fields(engine::Fields& f) {
  f("Controller", _controller);
  f("Speed", Speed);
  f("CullingMode", CullingMode);
  f.Action("Play", [this](std::string state) { Play(state); });
  f.Action("SetTrigger", [this](std::string name) { SetTrigger(name); });
}

void Animator::OnFieldsSet() {
  if (_controller.Get() != _startedWith) SetController(std::exchange(_controller, nullptr));
}

void Animator::SetController(Ref<AnimatorController> controller) {
  if (controller) controller->Prepare();
  _controller = std::move(controller);
  _startedWith = _controller.Get();
  Rebind();
}

void Animator::Rebind() {
  if (auto targets = _targets) targets->Apply(targets->Rest());
  Unbind();
  Restart();
}

void Animator::Bind() {
  _targets = std::make_shared<PoseTargets>(_controller->Layout(), GetTransform());
  _pose = _fadesFrom = _second = _targets->Rest();
  ForEachBelow(GetTransform(), [this](SceneObject& part) {
    if (auto renderer = part.GetComponent<Renderer>()) _renderers.push_back(renderer);
  });
}

void Animator::Unbind() {
  _targets = nullptr;
  _renderers.clear();
}

void Animator::OnDisable() {
  if (!Owner().IsActiveInScene()) Restart();
}

void Animator::Restart() {
  _values.clear();
  if (!_controller) return;
  for (auto& parameter : _controller->Parameters()) _values.push_back(parameter.Default);
  Enter(0, 0);
}

void Animator::SetFloat(AnimatorHash name, float value) {
  if (int index = _controller ? _controller->FindParameter(name) : -1; index >= 0) _values[index] = value;
}

void Animator::SetFloat(AnimatorHash name, float value, float dampTime, float deltaTime) {
  SetFloat(name, dampTime > 0 ? glm::mix(value, GetFloat(name), std::exp(-deltaTime / dampTime)) : value);
}

float Animator::GetFloat(AnimatorHash name) const {
  int index = _controller ? _controller->FindParameter(name) : -1;
  return index >= 0 ? _values[index] : 0;
}

void Animator::Play(AnimatorHash state, float progress) {
  if (!_controller) return;
  int index = _controller->FindState(state);
  if (index < 0) return Log::Warning("The animator of '{}' was asked for a state that it doesn't have", Owner().Name());
  Enter(index, 0);
  _progress = progress;
}

void Animator::Enter(int state, float fadeDuration) {
  constexpr double GoldenRatio = 0.6180339887;
  _state = state;
  _progress = _controller->States[state].StartsAnywhere ? glm::fract(InstanceId() * GoldenRatio) : 0;
  _hasBegun = false;
  ++_visit;
  _fadeTime = 0;
  _fadeDuration = fadeDuration;
  if (fadeDuration > 0) _fadesFrom = _pose;
}

void Animator::OnLateUpdate() {
  if (!_controller) return;
  auto isWatched = [](auto& renderer) { return renderer && renderer->IsWatched(); };
  bool isShown =
      CullingMode == AnimatorCulling::AlwaysAnimate || _renderers.empty() || std::ranges::any_of(_renderers, isWatched);
  if (!isShown && CullingMode == AnimatorCulling::CullCompletely) return;
  auto& clock = The<Clock>();
  Step(UpdateMode == TimeKind::Game ? clock.DeltaTime() : clock.RealDeltaTime(), isShown);
}

void Animator::Update(float seconds) {
  if (_controller) Step(seconds, true);
}

void Animator::Step(float seconds, bool isShown) {
  // Events and objects that are activated may do anything to this.
  Ref<Animator> self = this;
  Ref<AnimatorController> controller = _controller;
  if (!_targets) Bind();
  TakeTransition();

  auto& state = controller->States[_state];
  Mixture mixture = CurrentMixture();
  float rate = glm::mix(1 / mixture.First.Clip->Length, 1 / mixture.Second.Clip->Length, mixture.Share);
  rate *= state.Speed * (state.SpeedParameter >= 0 ? _values[state.SpeedParameter] : 1);
  double before = std::exchange(_progress, _progress + seconds * Speed * rate);
  _fadeTime += seconds * std::abs(Speed);
  bool hadBegun = std::exchange(_hasBegun, true);

  int visit = _visit;
  if (isShown) ShowPose(mixture);
  if (visit == _visit) RaiseEvents(*(mixture.Share < 0.5f ? mixture.First : mixture.Second).Clip, before, hadBegun);
}

void Animator::TakeTransition() {
  auto holds = [this](auto& condition) {
    float value = _values[condition.Parameter];
    return condition.IsAbove ? value > condition.Limit : value < condition.Limit;
  };
  for (auto& transition : _controller->Transitions) {
    if (transition.FromState >= 0 && transition.FromState != _state) continue;
    bool isDue = transition.After <= 0 || _progress + ProgressRounding >= transition.After;
    if (!isDue || !std::ranges::all_of(transition.Conditions, holds)) continue;
    for (auto& condition : transition.Conditions) {
      if (_controller->Parameters()[condition.Parameter].IsTrigger) _values[condition.Parameter] = 0;
    }
    // A trigger for the state that it is in already is used up all the same.
    if (transition.FromState < 0 && transition.ToState == _state) continue;
    return Enter(transition.ToState, transition.Duration);
  }
}

Animator::Mixture Animator::CurrentMixture() const {
  auto& state = _controller->States[_state];
  float value = state.BlendParameter >= 0 ? _values[state.BlendParameter] : 0;
  auto above = std::ranges::upper_bound(state.Blend, value, {}, &Motion::At);
  if (above == state.Blend.begin()) return {*above, *above, 0};
  auto& below = *std::prev(above);
  if (above == state.Blend.end()) return {below, below, 0};
  return {below, *above, (value - below.At) / (above->At - below.At)};
}

void Animator::Sample(const Motion& motion, Pose& pose) const {
  const AnimationClip& clip = *motion.Clip;
  auto progress = float(clip.Loops ? glm::fract(_progress) : std::clamp(_progress, 0.0, 1.0));
  pose = _targets->Rest();
  for (size_t i = 0; i < clip.Tracks.size(); ++i) {
    pose[motion.Slots[i] / 4][motion.Slots[i] % 4] = clip.Tracks[i].At(progress, clip.Length);
  }
}

void Animator::ShowPose(const Mixture& mixture) {
  Sample(mixture.First, _pose);
  if (mixture.Share > 0) {
    Sample(mixture.Second, _second);
    MixInto(_pose, _second, mixture.Share);
  }
  if (_fadeTime < _fadeDuration) MixInto(_pose, _fadesFrom, 1 - glm::smoothstep(0.0f, _fadeDuration, _fadeTime));
  std::shared_ptr(_targets)->Apply(_pose);
}

// A frame that is longer than the whole loop raises each event once.
void Animator::RaiseEvents(const AnimationClip& clip, double from, bool hasBegun) {
  int visit = _visit;
  double start = hasBegun ? from + ProgressRounding : from - ProgressRounding, end = _progress + ProgressRounding;
  for (auto& event : clip.Events) {
    double at = std::clamp(event.Time / clip.Length, 0.0f, 1.0f);
    if (clip.Loops) at += std::max(std::floor(end - at), 0.0);
    if (at <= start || at > end) continue;
    LogFailures([&] {
      if (!DoAction(Owner(), event.Do, event.With))
        Log::Warning("'{}' has nothing that can {}", Owner().Name(), event.Do);
    });
    if (visit != _visit || !IsAttached()) return;
  }
}

}  // namespace engine
