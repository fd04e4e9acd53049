#pragma once

#include "engine/streams/Property.h"
#include "engine/tweens/Tween.h"
#include "game/core/entity/BaseDisposable.h"

namespace core {

// A value that runs from 0 to 1 and back in a given time, turning around wherever it is.
class NormalizedTween final : public BaseDisposable {
 public:
  explicit NormalizedTween(float duration);

  Ref<ReadOnlyProperty<float>> NormalizedTime() const { return _normalizedTime; }

  // Calls back when it arrives; at once if it is there already.
  void Play(std::function<void()> onComplete = {});
  void PlayReverse(std::function<void()> onComplete = {});
  void Stop();

  // Stops there. Nobody who waits for an end is called; `notify` tells the value even if it is the same as before.
  void SetValue(float value, bool notify);

 private:
  // In seconds: nearer than this to an end is there.
  static constexpr float CompleteThreshold = 0.01f;

  void OnDispose() override;

  float _duration;
  Ref<Property<float>> _normalizedTime = AddTo(this, New<Property<float>>(0.0f));
  Ref<Tween> _tween;
};

}  // namespace core
