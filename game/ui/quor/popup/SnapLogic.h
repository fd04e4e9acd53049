#pragma once

#include "engine/tweens/Tweens.h"
#include "game/core/animation/Keys.h"
#include "game/ui/quor/animation/TweenEase.h"
#include "game/ui/quor/popup/PopupEntity.h"

namespace engine {
class RectTransform;
}

namespace ui::quor {

struct SnapParams {
  float Duration = 0;
  // A sheet that is open farther than this opens when it is let go, others close.
  float Threshold = 0;
  TweenEase SnapUpEase;
  TweenEase SnapDownEase;
  TweenEase SwipeDownEase;
};

// Takes a sheet that was let go to its open or closed position.
class SnapLogic final : public BaseDisposable {
 public:
  // What is nearer than this to where it should go needs no time to get there.
  static constexpr float TweenThreshold = 0.01f;

  struct Ctx {
    Ref<RectTransform> Rect;
    Ref<IKeys<Vec2>> PositionKeys;
    Ref<ReadOnlyProperty<float>> VerticalPosition;
    quor::SnapParams SnapParams;
    Ref<Command<PopupEntity::CloseReason>> Closed;
  };

  explicit SnapLogic(Ctx ctx);

  // Tell when the sheet has arrived, or that it was swiped sideways.
  Observable<> SnappedUp() const { return _snappedUp; }
  Observable<> SnappedDown() const { return _snappedDown; }
  Observable<> SnappedLeft() const { return _snappedLeft; }
  Observable<> SnappedRight() const { return _snappedRight; }

  // At once, without a word.
  void SnapUp() { PutTo(1); }
  void SnapDown() { PutTo(0); }

  // These do nothing while the sheet is snapping already.
  void PlaySnapUp();
  void PlaySnapDown(const TweenEase& ease, PopupEntity::CloseReason reason);
  void PlaySwipeDown();
  void PlaySnapToClosest();
  // The sheet goes up and tells the direction.
  void SnapLeft();
  void SnapRight();

  bool IsSnapping() const;
  // Leaves the sheet where it is.
  void StopSnap() { Cancel(_snapTween); }

 protected:
  void OnDispose() override { StopSnap(); }

 private:
  void PutTo(int key);
  void PlayTo(int key, const TweenEase& ease, const Ref<Command<>>& snapped);

  Ctx _ctx;
  Ref<Command<>> _snappedUp, _snappedDown, _snappedLeft, _snappedRight;
  Ref<Tween> _snapTween;
};

}  // namespace ui::quor
