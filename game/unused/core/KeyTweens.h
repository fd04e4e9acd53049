#pragma once

#include "engine/tweens/Tween.h"
#include "game/core/animation/Keys.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class CanvasGroup;
}

namespace core {

// Moves a view between two poses: key 0 is where it starts, key 1 where it goes.
class BaseTween : public UiComponent {
 public:
  void Fields(engine::Fields& f) override { f("Time", Time); }

  void Init(float time) { Time = time; }

  // Each leaves an earlier tween running.
  virtual void Play(std::function<void()> onComplete = {}) = 0;
  virtual void PlayReverse(std::function<void()> onComplete = {}) = 0;
  // Leaves the view where it is.
  void Stop();
  // Stop and jump to an end. Whoever waits for the present tween isn't told.
  virtual void Rewind() = 0;
  virtual void Complete() = 0;

  void OnDestroy() override;

  // In seconds.
  float Time = 1;

 protected:
  // The last one that was started.
  Ref<Tween> _tween;
};

// What the kinds below have in common; each knows the property that it changes.
template <class T>
class KeyTween : public BaseTween {
 public:
  void Fields(engine::Fields& f) override {
    BaseTween::Fields(f);
    f("Keys", Keys);
    f("ForwardCurve", ForwardCurve);
    f("ReverseCurve", ReverseCurve);
  }

  void Play(std::function<void()> onComplete = {}) override { GoTo(1, ForwardCurve, std::move(onComplete)); }
  void PlayReverse(std::function<void()> onComplete = {}) override { GoTo(0, ReverseCurve, std::move(onComplete)); }
  void Rewind() override { JumpTo(0); }
  void Complete() override { JumpTo(1); }

  Ref<BaseKeys<T>> Keys;
  Curve ForwardCurve;
  Curve ReverseCurve;

 private:
  virtual Ref<Tween> ChangeTo(T value, float duration) = 0;

  void GoTo(int key, const Curve& curve, std::function<void()> onComplete) {
    _tween = ChangeTo(Keys->Get(key), Time)->SetEase(curve)->OnComplete(this, std::move(onComplete));
  }

  void JumpTo(int key) {
    Stop();
    ChangeTo(Keys->Get(key), 0)->Complete();
  }
};

class FadeTween final : public KeyTween<float> {
 public:
  void Fields(engine::Fields& f) override;

  Ref<CanvasGroup> Faded;

 private:
  Ref<Tween> ChangeTo(float alpha, float duration) override;
};

class ScaleTween final : public KeyTween<Vec3> {
  Ref<Tween> ChangeTo(Vec3 scale, float duration) override;
};

class XYTween final : public KeyTween<Vec2> {
  Ref<Tween> ChangeTo(Vec2 position, float duration) override;
};

}  // namespace core
