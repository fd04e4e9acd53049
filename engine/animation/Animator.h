#pragma once

#include "engine/animation/AnimatorController.h"
#include "engine/frame/Clock.h"

namespace engine {

class Renderer;

// What an animator leaves undone while none of the renderers on and below its object is watched.
enum class AnimatorCulling { AlwaysAnimate, CullUpdateTransforms, CullCompletely };
BOOST_DESCRIBE_ENUM(AnimatorCulling, AlwaysAnimate, CullUpdateTransforms, CullCompletely)

// Moves its object and those below it as a controller says, late in each frame. Disabled, it pauses; when its object is
// deactivated it forgets its state and its parameters. Without a controller it does nothing, and what names a state or
// a parameter that it doesn't have is left undone.
class Animator final : public Component {
 public:
  float Speed = 1;
  AnimatorCulling CullingMode = AnimatorCulling::AlwaysAnimate;
  TimeKind UpdateMode = TimeKind::Game;

  const Ref<AnimatorController>& Controller() const { return _controller; }
  void SetController(Ref<AnimatorController> controller);

  bool HasParameter(AnimatorHash name) const { return _controller && _controller->FindParameter(name) >= 0; }
  // A trigger stays set until a transition takes it.
  void SetTrigger(AnimatorHash name) { SetFloat(name, 1); }
  void ResetTrigger(AnimatorHash name) { SetFloat(name, 0); }
  void SetBool(AnimatorHash name, bool value) { SetFloat(name, value); }
  bool GetBool(AnimatorHash name) const { return GetFloat(name) > 0; }
  void SetFloat(AnimatorHash name, float value);
  // Goes only part of the way there: called in each frame, a third of it is left after `dampTime`.
  void SetFloat(AnimatorHash name, float value, float dampTime, float deltaTime);
  float GetFloat(AnimatorHash name) const;

  // Goes to a state without a transition. It is seen with the next update. 1 is the state's length.
  void Play(AnimatorHash state, float progress = 0);
  bool IsIn(AnimatorHash state) const { return _controller && _controller->States[_state].Hash == state; }
  // Counts on beyond 1.
  float Progress() const { return float(_progress); }

  // Moves on by so many seconds now, whether it is enabled and watched or not.
  void Update(float seconds);
  // Begins anew, with the objects as it first found them.
  void Rebind();

  void Fields(engine::Fields& f) override;
  void OnFieldsSet() override;
  void OnLateUpdate() override;
  void OnDisable() override;
  void OnDestroy() override { Unbind(); }

 private:
  using Motion = AnimatorController::Motion;

  // The one or two clips that the state shows at the moment.
  struct Mixture {
    const Motion &First, &Second;
    float Share;  // of the second
  };

  void Bind();
  void Unbind();
  void Restart();
  void Enter(int state, float fadeDuration);
  void Step(float seconds, bool isShown);
  void TakeTransition();
  Mixture CurrentMixture() const;
  void Sample(const Motion& motion, Pose& pose) const;
  void ShowPose(const Mixture& mixture);
  void RaiseEvents(const AnimationClip& clip, double from, bool hasBegun);

  Ref<AnimatorController> _controller;
  const AnimatorController* _startedWith = nullptr;
  std::vector<float> _values;
  int _state = 0;
  double _progress = 0;
  bool _hasBegun = false;
  // Grows whenever a state is entered, so that an event which does so ends those of the old one.
  int _visit = 0;
  float _fadeTime = 0, _fadeDuration = 0;

  std::shared_ptr<PoseTargets> _targets;
  std::vector<Ref<Renderer>> _renderers;
  Pose _pose, _fadesFrom, _second;
};

}  // namespace engine
