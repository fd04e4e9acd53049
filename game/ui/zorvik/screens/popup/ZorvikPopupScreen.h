#pragma once

#include "game/ui/quor/animation/TweenEase.h"
#include "game/ui/zorvik/screens/base/MovingScreen.h"
#include "game/ui/zorvik/screens/transitions/ZorvikPopupTransitions.h"

namespace core {
class UiPositionConstraint;
enum class DragState : uint8_t;
}  // namespace core
namespace ui::quor {
class UiPopupHandle;
class UiPopupScroller;
}  // namespace ui::quor
namespace ui::zorvik {
class UIButton;
}

namespace ui::zorvik {

// A sheet that slides up from below. The player pulls it down by its list or its handle, flicks it away or taps beside
// it. What is linked to it goes along: the tint behind it, or the sheet that it covers, which steps back meanwhile.
//
// It closes by itself when the player closes it, and then calls `CloseCallback`, as it does when it was hidden.
class ZorvikPopupScreen final : public MovingScreen, public ILinkable {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;
  void OnLateUpdate() override;
  void OnDestroy() override {
    MovingScreen::OnDestroy();
    UnlinkAll();
  }
  void Init() override;

  // Whether it can be pulled and closed.
  void SetInteractable(bool interactable) override;

  // Another sheet comes over it, or goes. `unlockInput` does so when it is back.
  void PlayBackAnimation(Callback onComplete = {});
  void PlayFrontAnimation(bool unlockInput = true, Callback onComplete = {});

  void MakeRoom(Callback onGone = {}) override;

  void OnClose() override;
  // Slides down, if it is there, as after a tap on its cross.
  void CloseByTap();
  // Keeps the still picture when it is next closed: there is another menu below it.
  void SetSnapshotStayEnabledOnClose(bool stays) { _snapshotStayEnabledOnClose = stays; }

  // Lets the tint go along with it, until it is closed.
  void LinkUnderlay();
  void UnlinkAll();
  void SettleIn(const std::string& idleStateId) override;
  // The same for one that covers another sheet: that one goes along with it, and keeps the still picture.
  void SettleInOver(const Ref<ZorvikPopupScreen>& covered, const std::string& idleStateId);

  // From 0, closed, to 1, open.
  float GetNormalizedPos() const;
  // Whether it is there, and not about to leave.
  bool IsOpen() const;
  void ScrollToTop();

  const Ref<RectTransform>& Window() const { return _window; }
  const Ref<ZorvikPopupShowTransition>& ShowTransition() const { return _showTransition; }
  const Ref<ZorvikPopupBackTransition>& BackTransition() const { return _backTransition; }
  // Its list; may be missing.
  const Ref<quor::UiPopupScroller>& Scroller() const { return _scroller; }

  Observable<float> LinkUpdated() const override { return _linkUpdated; }
  // Steps back so far.
  void SetLinkValue(float value) override { _backTransition->SetValue(value); }

 private:
  // Nearer than this to an end is there.
  static constexpr float TweenEndThreshold = 0.01f;

  void PrepareToMove() override;
  void MoveIn(Callback arrived) override;
  void MoveOut(Callback arrived) override;
  void OnGone() override;
  void OnClosed() override { OnClose(); }

  void WorkOutPoses();
  // Where it goes when it is hidden: from its place, or from behind another sheet.
  void SetupShowTransition(bool isSentBack);
  // The same while the window is on its way between the two.
  void SetupShowTransitionInPlace(bool isSentBack);
  void UpdateLinks() { _linkUpdated.OnNext(GetNormalizedPos()); }

  template <class Source>
  void Listen(const Ref<Source>& source);
  void OnDragged(DragState state);
  void SetHeld(bool isHeld);
  void LetGo();

  void PlaySnapUp();
  // For who holds no lock of its own.
  void SlideBack();
  void PlaySnapDown(const Easing& ease, float snapTime);
  void SnapTo(ZorvikPopupTransition::Pose pose, const Easing& ease, float snapTime,
              void (ZorvikPopupScreen::*arrived)());
  bool IsSnapping() const;
  void StopSnap();
  void PutToFront();
  void OnSnappedUp();
  void OnSnappedDown();

  Ref<ZorvikPopupShowTransition> _showTransition;
  Ref<ZorvikPopupBackTransition> _backTransition;
  Ref<RectTransform> _window;
  Ref<UiPositionConstraint> _windowConstrain;
  Ref<quor::UiPopupScroller> _scroller;
  Ref<quor::UiPopupHandle> _rawControl;
  // The area around it, and the cross on it, which may be missing.
  Ref<zorvik::UIButton> _emptyButton, _closeButton;

  bool _lockOnSnapDown = true, _lockOnSnapUp = true, _unlockOnSnapUp = true;
  // The poses of the window. Equal ones stand for a sheet that comes from right below the screen and stands on its
  // edge.
  Ref<zorvik::AnchorPositionTargets> _snapTargets;
  // One that is open at least so far goes up when it is let go.
  float _snapNormalizedPosition = 0.65f;
  // For the whole way.
  float _snapTime = 0.3f;
  quor::TweenEase _snapUpEase;

  Ref<Tween> _snapTween;
  bool _snapshotStayEnabledOnClose = false;
  Subject<float> _linkUpdated{this};

  // What this frame's fingers did to it.
  bool _isHeld = false, _isLetGo = false, _isTakenAway = false;
  std::optional<float> _swipeAngle;
};

}  // namespace ui::zorvik
