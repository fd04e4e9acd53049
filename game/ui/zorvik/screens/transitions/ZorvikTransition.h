#pragma once

#include "engine/tasks/Task.h"
#include "engine/tweens/Tween.h"
#include "game/ui/zorvik/common/UIElement.h"
#include "game/ui/zorvik/screens/links/ILinkable.h"

namespace ui::zorvik {

// The way of something on a menu from 0, hidden, to 1, shown, and back. It can be turned around or put anywhere on it,
// and others can go along. This one only counts; the kinds below it move things.
class ZorvikTransition : public zorvik::UIElement, public ILinkable {
 public:
  using Callback = std::function<void()>;

  // Whether the target's object is switched on when it leaves the start, and off when it is back there.
  bool AutoEnableTarget = false;
  bool AutoDisableTarget = false;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnDestroy() override;

  // To be called before anything else, by whoever owns it, unless it does so by itself. Doing it again changes nothing.
  void Init() override;

  float AnimationTime() const { return _animationTime; }
  // Its own rectangle, if it has no other.
  RectTransform& Target() const { return _target ? *_target : GetRect(); }
  float TransitionValue() const { return _transitionValue; }

  bool Cached() const { return bool(_tween); }
  bool IsPlaying() const { return _tween && _tween->IsPlaying(); }
  bool IsBackwards() const { return _tween && _tween->IsBackwards(); }

  // Both call back when they arrive, at once if it is there already. `rewind` starts anew and `complete` from the end,
  // wherever it was. `onFailed` is called when the time is over and nothing is to be seen yet.
  void PlayForward(bool rewind = false, Callback onComplete = {}, Callback onFailed = {});
  void PlayBackward(bool complete = false, Callback onComplete = {});
  // Puts it there at once. Whoever waits for an arrival isn't called any more; those who subscribe are, if
  // `withCallbacks` says so.
  void SetValue(float value, bool withCallbacks = false);
  // Leaves it where it is.
  void Stop();

  // It has arrived at its end, or back at its start.
  Observable<> Completed() const { return _completed; }
  Observable<> Rewound() const { return _rewound; }
  // It goes on, or stands still.
  Observable<> Played() const { return _played; }
  Observable<> Paused() const { return _paused; }
  // It has moved.
  Observable<> Updated() const { return _updated; }

  Observable<float> LinkUpdated() const override { return _linkUpdated; }
  void SetLinkValue(float value) override { SetValue(value); }

 protected:
  // Makes the tween and hands it to `Keep`.
  virtual void CacheTween();

  // Counts from 0 to 1; a part of each kind's tween.
  Ref<Tween> ValueTween();
  // The tween is played again and again from now on, in place of the one before.
  void Keep(const Ref<Tween>& tween);
  // Lets it be known when the tween moves.
  void TellProgress();
  const Ref<Tween>& GetTween() const { return _tween; }

 private:
  // Nearer than this to an end, in seconds, is there.
  static constexpr float CompleteThreshold = 0.01f;

  Task<> Watch(int play, Callback onFailed);

  float _animationTime = 0.5f;
  bool _autoInit = false;
  Ref<RectTransform> _target;

  Ref<Tween> _tween;
  float _transitionValue = 0;
  // Which of its journeys it is on.
  int _play = 0;
  Subject<> _completed{this}, _rewound{this}, _played{this}, _paused{this}, _updated{this};
  Subject<float> _linkUpdated{this};
};

}  // namespace ui::zorvik
