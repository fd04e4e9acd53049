/*
 * Moves a sheet between its closed, front and back poses, by transitions when the menus ask for it
 * and by a snap tween when the player lets go or taps. Drag and swipe events are only noted as
 * they arrive; the late update of the frame then picks the way up, down or back. While the finger
 * or the snap moves the window, its normalized position is sent to whatever is linked to it.
 * Taking hold of the sheet or starting a transition first stops a running snap, so that two movers
 * don't fight over the window.
 */
#include "game/ui/zorvik/screens/popup/ZorvikPopupScreen.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/PointerEvents.h"
#include "engine/draw/Screen.h"
#include "engine/tweens/Tweens.h"
#include "game/core/view/UiPositionConstraint.h"
#include "game/ui/quor/popup/UiPopupHandle.h"
#include "game/ui/quor/popup/UiPopupScroller.h"
#include "game/ui/zorvik/animation/Targets.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/links/ZorvikLinkage.h"
#include "game/ui/zorvik/screens/snapshot/ZorvikUnderlayImage.h"

namespace ui::zorvik {

COMPONENT(ZorvikPopupScreen)

namespace {

using Pose = ZorvikPopupTransition::Pose;

// How wide the cones are in which a flick means up or down, in degrees.
constexpr float SwipeCone = 60;
// How much higher a sheet stands behind another one.
constexpr float StepBack = 12;

}  // namespace

void ZorvikPopupScreen::Fields(engine::Fields& f) {
  MovingScreen::Fields(f);
  f("ShowTransition", _showTransition);
  f("BackTransition", _backTransition);
  f("Window", _window);
  f("WindowConstrain", _windowConstrain);
  f("Scroller", _scroller);
  f("RawControl", _rawControl);
  f("EmptyButton", _emptyButton);
  f("CloseButton", _closeButton);
  f("LockOnSnapDown", _lockOnSnapDown);
  f("LockOnSnapUp", _lockOnSnapUp);
  f("UnlockOnSnapUp", _unlockOnSnapUp);
  f("SnapTargets", _snapTargets);
  f("SnapNormalizedPosition", _snapNormalizedPosition);
  f("SnapTime", _snapTime);
  f("SnapUpEase", _snapUpEase);
}

void ZorvikPopupScreen::Init() {
  MovingScreen::Init();
  WorkOutPoses();
  _showTransition->Init();
  _backTransition->Init();
  // SetHeld turns it on only under a finger. Poses worked out here put Back 12 above its upper
  // limit, so it would hold the window down there.
  _windowConstrain->SetEnabled(false);
  // The sheet never goes beyond its place, so its list need not know where it is.
  if (_scroller) _scroller->Init(AddTo(this, New<Property<float>>(1.0f)));
}

void ZorvikPopupScreen::WorkOutPoses() {
  Vec3 open = _snapTargets->GetValue(Pose::Front);
  if (open == _snapTargets->GetValue(Pose::Closed)) {
    float below = The<Screen>().SafeArea().Min.y * Canvas::ScreenSize().y;
    float height = _window->Size().y;
    // With a height of 600, a pivot of 0.5 and 30 of unsafe area below, Front is at 330, Closed at
    // 330 - 630 = -300 and Back at 342.
    open = {0, _window->Pivot().y * height + below, 0};
    _snapTargets->SetValue(Pose::Front, open);
    _snapTargets->SetValue(Pose::Closed, open - Vec3(0, height + below, 0));
    _snapTargets->SetValue(Pose::Back, open + Vec3(0, StepBack, 0));
  }
  _windowConstrain->Vertical = true;
  _windowConstrain->VerticalMinMax = {_snapTargets->GetValue(Pose::Closed).y, open.y};
}

void ZorvikPopupScreen::OnEnable() {
  for (auto& button : {_emptyButton, _closeButton}) {
    if (button) AddUntilDisabled(button->Clicked().Subscribe([this] { CloseByTap(); }));
  }
  if (_rawControl) Listen(_rawControl);
  if (!_scroller) return;
  Listen(_scroller);
  // Its list scrolls on, so it has to be open.
  AddUntilDisabled(_scroller->SnapUp().Subscribe([this] { PutToFront(); }));
}

template <class Source>
void ZorvikPopupScreen::Listen(const Ref<Source>& source) {
  AddUntilDisabled(
      source->Dragged().Subscribe([this](const quor::UiDrag::DragEvent& event) { OnDragged(event.State); }));
  // Only the angle is kept, since the swipe may be reported before or after the end of the drag;
  // LetGo reads it once both are in.
  AddUntilDisabled(
      source->Swiped().Subscribe([this](const quor::UiSwipe::SwipeEvent& event) { _swipeAngle = event.Angle; }));
}

void ZorvikPopupScreen::OnDisable() {
  MovingScreen::OnDisable();
  SetHeld(false);
}

void ZorvikPopupScreen::SetInteractable(bool interactable) {
  UIElement::SetInteractable(interactable);
  if (_scroller) _scroller->SetInteractable(interactable);
  if (_rawControl) _rawControl->SetInteractable(interactable);
  _emptyButton->SetEnabled(interactable);
}

void ZorvikPopupScreen::PrepareToMove() {
  // Also forgets a release noted earlier in this frame, which would otherwise start a snap against
  // the coming transition.
  SetHeld(false);
  StopSnap();
}

void ZorvikPopupScreen::MoveIn(Callback arrived) {
  _showTransition->PlayForward(false, std::move(arrived));
  PlayShowEvent();
}

void ZorvikPopupScreen::MoveOut(Callback arrived) {
  _showTransition->PlayBackward(false, std::move(arrived));
  PlayHideEvent();
}

void ZorvikPopupScreen::OnGone() {
  // Leaves the sheet ready for its next showing, even if it was hidden from behind another one.
  _backTransition->SetValue(0);
  SetupShowTransition(false);
  UnlinkAll();
}

void ZorvikPopupScreen::SetupShowTransition(bool isSentBack) {
  _showTransition->ChangeIndices(isSentBack ? Pose::Back : Pose::Front, Pose::Closed);
}

void ZorvikPopupScreen::SetupShowTransitionInPlace(bool isSentBack) {
  // The place is put back after the poses change, so that the window goes on from where it is
  // instead of leaping.
  Vec2 place = _window->AnchoredPosition();
  SetupShowTransition(isSentBack);
  _window->SetAnchoredPosition(place);
}

void ZorvikPopupScreen::PlayBackAnimation(Callback onComplete) {
  // From now on a hide runs from Back to Closed, as the sheet may be hidden while it is still
  // covered.
  SetupShowTransitionInPlace(true);
  SetInteractable(false);
  PrepareToMove();
  _backTransition->PlayForward(false, std::move(onComplete));
}

void ZorvikPopupScreen::PlayFrontAnimation(bool unlockInput, Callback onComplete) {
  PrepareToMove();
  SetupShowTransitionInPlace(false);
  _backTransition->PlayBackward(false, OnBehalfOf(this, [this, unlockInput, onComplete = std::move(onComplete)] {
                                  SetInteractable(true);
                                  if (unlockInput) UnlockInput();
                                  TryInvoke(onComplete);
                                }));
}

void ZorvikPopupScreen::MakeRoom(Callback onGone) {
  // Unlinked first, so that the tint doesn't fade with the leaving sheet but stays for the menu
  // that follows.
  UnlinkAll();
  SetSnapshotStayEnabledOnClose(true);
  MovingScreen::MakeRoom(std::move(onGone));
}

void ZorvikPopupScreen::OnClose() {
  MovingScreen::OnClose();
  // The wish to keep the picture holds for one close only; the exchange clears it for the next.
  if (!std::exchange(_snapshotStayEnabledOnClose, false)) DisableSnapshot();
}

void ZorvikPopupScreen::LinkUnderlay() { The<ZorvikLinkage>().CreateLink(this, Underlay()); }
void ZorvikPopupScreen::UnlinkAll() { The<ZorvikLinkage>().BreakLink(this); }

void ZorvikPopupScreen::SettleIn(const std::string& idleStateId) {
  LinkUnderlay();
  MovingScreen::SettleIn(idleStateId);
}

void ZorvikPopupScreen::SettleInOver(const Ref<ZorvikPopupScreen>& covered, const std::string& idleStateId) {
  // The covered sheet is the slave: it gets this one's position as its step back, so pulling this
  // one down brings it forward.
  The<ZorvikLinkage>().CreateLink(this, covered);
  SetSnapshotStayEnabledOnClose(true);
  MovingScreen::SettleIn(idleStateId);
}

float ZorvikPopupScreen::GetNormalizedPos() const {
  float closed = _snapTargets->GetValue(Pose::Closed).y, open = _snapTargets->GetValue(Pose::Front).y;
  // With Closed at -300 and Front at 330, a window at 15 gives 315 / 630 = 0.5. Anything above
  // Front, such as Back, counts as 1.
  return std::clamp((_window->AnchoredPosition().y - closed) / (open - closed), 0.0f, 1.0f);
}

bool ZorvikPopupScreen::IsOpen() const {
  return IsRunning() && GetNormalizedPos() >= 1 && !IsSnapping() && !_showTransition->IsPlaying();
}

void ZorvikPopupScreen::ScrollToTop() {
  if (_scroller) _scroller->SetNormalizedPosition(1, AxisY);
}

void ZorvikPopupScreen::OnDragged(DragState state) {
  // Nobody holds back a sheet that comes or goes.
  if (_showTransition->IsPlaying()) return;
  // The end of a drag counts only if the sheet was still held; a transition that began meanwhile
  // has already let go of it.
  _isLetGo = state == DragState::Ended && _isHeld;
  _isTakenAway = The<PointerEvents>().IsTakingAway();
  if (state == DragState::Ended) return;
  // Only the first event of a hold stops the snap, so that the finger catches a sheet on its way.
  if (!_isHeld) StopSnap();
  SetHeld(true);
  if (state == DragState::Dragging) UpdateLinks();
}

void ZorvikPopupScreen::SetHeld(bool isHeld) {
  // Cleared even when nothing was held, because a swipe can be noted without a hold and must not
  // count for the next one.
  if (!isHeld) {
    _isLetGo = false;
    _swipeAngle.reset();
  }
  if (std::exchange(_isHeld, isHeld) == isHeld) return;
  _windowConstrain->SetEnabled(isHeld);
  // Other fingers leave its content alone meanwhile.
  if (UI()) UI()->SetInteractable(!isHeld);
}

// By now all is known that the finger did in this frame.
void ZorvikPopupScreen::OnLateUpdate() {
  if (_isLetGo) LetGo();
}

void ZorvikPopupScreen::LetGo() {
  // Copied before SetHeld wipes it.
  auto angle = _swipeAngle;
  SetHeld(false);
  // Only the player closes it, and not once another finger has led them elsewhere, be it in this very frame.
  if (_isTakenAway || IsInputLocked()) return SlideBack();
  auto isSwiped = [&](float direction) { return angle && SwipeGesture::IsAngleInCone(*angle, direction, SwipeCone); };
  // A flick outweighs the position: downwards it closes even a sheet that is nearly open. Without
  // one the share decides; at the default 0.65, a sheet let go at 0.67 goes up and one at 0.63
  // goes down.
  if (isSwiped(180)) return PlaySnapDown(Ease::Linear, _snapTime);
  if (isSwiped(0) || GetNormalizedPos() >= _snapNormalizedPosition) return PlaySnapUp();
  PlaySnapDown(Ease::OutQuad, _snapTime);
}

void ZorvikPopupScreen::CloseByTap() {
  // Ignored unless the sheet is all the way up, so a tap can't close one that is still coming or
  // is being pulled.
  if (GetNormalizedPos() >= 1) PlaySnapDown(Ease::OutQuad, _showTransition->AnimationTime());
}

void ZorvikPopupScreen::PlaySnapUp() {
  if (IsSnapping()) return;
  // Locked even if there is no way left to go, because OnSnappedUp may unlock and the two have to
  // pair up.
  if (_lockOnSnapUp) LockInput();
  if (GetNormalizedPos() >= 1 - TweenEndThreshold) return OnSnappedUp();
  SnapTo(Pose::Front, _snapUpEase, _snapTime, &ZorvikPopupScreen::OnSnappedUp);
}

// Ends in PutToFront rather than OnSnappedUp: it takes no lock, and so must not undo one that
// somebody else holds.
void ZorvikPopupScreen::SlideBack() {
  // Another finger may just have closed it.
  if (IsSnapping()) return;
  if (GetNormalizedPos() >= 1 - TweenEndThreshold) return PutToFront();
  SnapTo(Pose::Front, _snapUpEase, _snapTime, &ZorvikPopupScreen::PutToFront);
}

// The transition itself moves nothing when it was there before the finger came.
void ZorvikPopupScreen::PutToFront() {
  _showTransition->SetValue(1);
  _window->SetAnchoredPosition(Vec2(_snapTargets->GetValue(Pose::Front)));
  UpdateLinks();
}

void ZorvikPopupScreen::OnSnappedUp() {
  PutToFront();
  if (_unlockOnSnapUp) UnlockInput();
}

void ZorvikPopupScreen::PlaySnapDown(const Easing& ease, float snapTime) {
  if (IsSnapping()) return;
  if (_lockOnSnapDown) LockInput();
  // Within 0.01 of the end no tween is worth starting, so the arrival is handled at once.
  if (GetNormalizedPos() <= TweenEndThreshold) return OnSnappedDown();
  SnapTo(Pose::Closed, ease, snapTime, &ZorvikPopupScreen::OnSnappedDown);
  PlayHideEvent();
}

void ZorvikPopupScreen::OnSnappedDown() {
  // Asked before UnlinkAll, which would make the answer no. A sheet that covers another isn't
  // linked to the tint, so the tint stays for the one below.
  if (The<ZorvikLinkage>().HasLink(this, Underlay())) HideUnderlay();
  UnlinkAll();
  SetupShowTransition(false);
  if (AutoDisableOnHide) Disable();
  _showTransition->SetValue(0);
  // Comes last, when links, poses and transition are already reset, so that whoever hears of the
  // close may show the sheet again.
  OnClose();
}

void ZorvikPopupScreen::SnapTo(Pose pose, const Easing& ease, float snapTime, void (ZorvikPopupScreen::*arrived)()) {
  Vec2 place = Vec2(_snapTargets->GetValue(pose));
  // The time shrinks with the way down: from 0.5, a snap time of 0.3 becomes 0.15.
  _snapTween = MoveAnchoredTo(_window, place, snapTime * GetNormalizedPos())->SetEase(ease);
  _snapTween->OnUpdate(this, [this] { UpdateLinks(); });
  _snapTween->OnComplete(this, [this, arrived] { (this->*arrived)(); });
}

bool ZorvikPopupScreen::IsSnapping() const { return _snapTween && _snapTween->IsActive(); }
void ZorvikPopupScreen::StopSnap() { Cancel(_snapTween); }

}  // namespace ui::zorvik
