#pragma once

#include "engine/tweens/Tween.h"

namespace engine {

// Tweens, pauses and callbacks on one timeline, which is a tween itself.
//
//     New<Sequence>()
//         ->Append(ScaleTo(_view->Chest, 1.2f, 0.1f))
//         ->Join(RotateTo(_view->Lid, {0, 0, 40}, 0.1f))
//         ->AppendInterval(0.5f)
//         ->Append(this, [this] { _view->Coins->Play(); })
//         ->SetLoops(3);
//
// What is in it follows the sequence: its pace, its loops, its end. Each tween reads its start value when its turn
// comes, and the callbacks are called whenever the sequence passes them on its way forward. A tween that is killed or
// loses its target leaves the others to go on; only an endless sequence ends with its last tween, or if it has none,
// with the last owner of its callbacks.
class Sequence final : public Tween {
 public:
  Sequence() : Tween(std::nullopt, 0, Ease::Linear) {}

  // After everything that is in it already.
  Ref<Sequence> Append(const Ref<Tween>& tween);
  Ref<Sequence> Append(Lifeline owner, std::function<void()> callback);
  Ref<Sequence> AppendInterval(float seconds);
  // Together with the tween or interval that was added last.
  Ref<Sequence> Join(const Ref<Tween>& tween);
  Ref<Sequence> Insert(float at, const Ref<Tween>& tween);
  Ref<Sequence> Insert(float at, Lifeline owner, std::function<void()> callback);
  // Before everything that is in it already.
  Ref<Sequence> PrependInterval(float seconds);

 private:
  friend class Tween;

  struct Step {
    double Start = 0, End = 0;
    Ref<Tween> Moving;
    std::optional<Callback> Calling;
  };

  Ref<Sequence> Add(double at, const Ref<Tween>& tween);
  Ref<Sequence> Add(Step step);
  void CheckOpen() const;

  void Apply(const Moment& now, bool withCallbacks) override;
  double PlayheadAt(float progress) const;
  void MoveTo(double playhead, bool withCallbacks);
  void MoveForward(double from, double to, bool withCallbacks);
  void MoveBack(double from, double to, bool withCallbacks);

  void Forget() override;
  void EndWith(const Object* target, bool complete) override;
  void EndIfOrphaned() override;
  void OnTweenKilled();

  // In the order of their starts.
  std::vector<Step> _steps;
  int _tweens = 0;
  double _lastStart = 0;
  double _playhead = BeforeStart;
  int64_t _lap = 0;
};

}  // namespace engine
