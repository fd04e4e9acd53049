/*
 * Slides a sheet in and out by tweening its parts between poses, and lets the finger pull its
 * window. It starts at the hidden pose and disabled; a caller enables it before PlayShowAnimation,
 * while ShowScreenAfterDataLoad does so itself. `_movement` is the movement in progress, which
 * Play, a drag and SetFrontBackAnimationValue cancel before they take over. While the drag is
 * enabled, OnUpdate derives the other parts and the blur from the height of the window.
 */
#include "game/unused/ui/PopupScreen.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasTweens.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/core/view/UiPositionConstraint.h"
#include "game/ui/quor/popup/UiPopupScroller.h"
#include "game/ui/zorvik/animation/Targets.h"
#include "game/ui/zorvik/screens/common/LoadingSpinner.h"

namespace ui::zorvik {

COMPONENT(PopupScreen)

namespace {

constexpr int Shown = 0, Hidden = 1, Behind = 2;

float HeightOf(const zorvik::AnchorPositionTargets& part, int pose) { return part.GetValue(pose).y; }

}  // namespace

void PopupScreen::Fields(engine::Fields& f) {
  ScreenWithBackground::Fields(f);
  f("Scroller", _scroller);
  f("Drag", _drag);
  f("Constrain", _constrain);
  f("DragOffHeight", _dragOffHeight);
  f("AnimationTargets", _animationTargets);
  f("AnimationTime", _animationTime);
  f("AlphaGroup", _alphaGroup);
}

void PopupScreen::OnAwake() {
  Init();
  Disable();
}

void PopupScreen::Init() {
  auto isWindow = [this](auto& part) { return &part->GetRect() == &_drag->DragRect(); };
  // The window is the part that the drag moves. It must be among the animation targets, since the
  // result is dereferenced without a check for the end.
  _window = *std::ranges::find_if(_animationTargets, isWindow);
  _scroller->Init(AddTo(this, New<Property<float>>(1.0f)));
  SetClosedAction({});
  PutTo(Hidden);
  SetInteractable(false);
}

void PopupScreen::OnEnable() {
  _scroller->SetNormalizedPosition(1, AxisY);
  for (auto& dragged : {_scroller->Dragged(), _drag->Dragged()}) {
    AddUntilDisabled(dragged.Subscribe([this](const quor::UiDrag::DragEvent& event) { OnDragged(event.State); }));
  }
  AddUntilDisabled(_scroller->Swiped().Subscribe([this](const quor::UiSwipe::SwipeEvent& swipe) {
    if (swipe.Direction == SwipeDirection::Down) PlayHideAnimation({});
  }));
}

void PopupScreen::SetInteractable(bool interactable) {
  ScreenWithBackground::SetInteractable(interactable);
  _drag->SetEnabled(interactable);
  _constrain->SetEnabled(interactable);
  _scroller->SetEnabled(interactable);
}

void PopupScreen::PutTo(int pose) {
  for (auto& part : _animationTargets) part->ApplyValue(part->GetValue(pose));
}

Ref<Sequence> PopupScreen::MoveTo(int pose) {
  auto movement = New<Sequence>();
  for (auto& part : _animationTargets) {
    // All start at 0 and last equally long, so the parts move side by side and differ only in
    // their curves.
    movement->Insert(0, MoveAnchoredTo(part, Vec2(part->GetValue(pose)), _animationTime)->SetEase(part->Curve()));
  }
  return movement;
}

Ref<Sequence> PopupScreen::MoveWindowTo(int pose, Vec3 scale, float alpha) {
  auto movement = New<Sequence>();
  for (auto& tween : {MoveAnchoredTo(_window, Vec2(_window->GetValue(pose)), _animationTime),
                      ScaleTo(_window, scale, _animationTime), FadeTo(_alphaGroup, alpha, _animationTime)}) {
    movement->Insert(0, tween->SetEase(_window->Curve()));
  }
  return movement;
}

// Input goes off here and comes back only if `arrived` turns it on, as it does after coming in or
// to the front. A sheet that has stepped back stays untouchable.
void PopupScreen::Play(const Ref<Sequence>& movement, Callback arrived) {
  SetInteractable(false);
  Cancel(_movement);
  _movement = movement->OnComplete(this, std::move(arrived));
}

void PopupScreen::ShowBackground(Callback onComplete) {
  if (UseBlur) {
    BlurTween(1, _animationTime, true, std::move(onComplete));
  } else {
    // Without blur there is nothing to wait for, so what follows the background begins at once.
    TryInvoke(onComplete);
  }
}

void PopupScreen::MoveIn(Callback onComplete) {
  PutTo(Hidden);
  Play(MoveTo(Shown), [this, onComplete = std::move(onComplete)] {
    SetInteractable(true);
    OnOpened();
    TryInvoke(onComplete);
  });
}

void PopupScreen::PlayShowAnimation(Callback onComplete) {
  // Blur and parts run at the same time; `onComplete` waits for the parts alone.
  ShowBackground({});
  MoveIn(std::move(onComplete));
}

void PopupScreen::PlayHideAnimation(Callback onComplete) {
  if (UseBlur) BlurTween(0, _animationTime);
  Play(MoveTo(Hidden), [this, onComplete = std::move(onComplete)] {
    Disable();
    TryInvoke(onComplete);
  });
}

void PopupScreen::ShowScreenAfterDataLoad(const std::function<void(Callback)>& load, Callback onComplete) {
  // Shared by the callbacks of background and load, which may come in either order. Loaded before
  // the background is done, the spinner never starts; loaded while it appears, it is hidden as
  // soon as it is there; loaded while it turns, the load's callback hides it.
  struct Progress {
    bool IsLoaded = false, IsSpinning = false;
  };
  auto progress = std::make_shared<Progress>();
  LoadingSpinner()->Disable();
  Enable();
  // The sheet is enabled but still at its hidden pose, so it takes no input until MoveIn has
  // finished.
  SetInteractable(false);
  ShowBackground(OnBehalfOf(this, [this, progress] {
    if (progress->IsLoaded) return;
    LoadingSpinner()->PlayShowAnimation([this, progress] {
      progress->IsSpinning = true;
      if (progress->IsLoaded) LoadingSpinner()->PlayHideAnimation();
    });
  }));
  load(OnBehalfOf(this, [this, progress, onComplete = std::move(onComplete)] {
    progress->IsLoaded = true;
    if (progress->IsSpinning) LoadingSpinner()->PlayHideAnimation();
    MoveIn(onComplete);
  }));
}

void PopupScreen::PlayBackAnimation(Callback onComplete) {
  Play(MoveWindowTo(Behind, BackScale, BackAlpha), std::move(onComplete));
}

void PopupScreen::PlayFrontAnimation(Callback onComplete) {
  Play(MoveWindowTo(Shown, Vec3(1), 1), [this, onComplete = std::move(onComplete)] {
    SetInteractable(true);
    TryInvoke(onComplete);
  });
}

void PopupScreen::SetFrontBackAnimationValue(float value) {
  Cancel(_movement);
  // At 0.5 the window is half-way between the poses, 0.95 wide and at 0.825 alpha.
  _window->ApplyValue(_window->GetValue(Behind, Shown, value, true));
  _window->GetRect().SetLocalScale(Mix(BackScale, Vec3(1), value));
  _alphaGroup->Alpha = Mix(BackAlpha, 1.0f, value);
}

void PopupScreen::SetClosedAction(Callback action) {
  _closedAction = action ? std::move(action) : OnBehalfOf(this, [this] { OnClosedDefault(); });
}

void PopupScreen::OnClosed() {
  // The snapshot goes first, so the action doesn't find it any more.
  if (UseSnapshot) ClearSavedSnapshot();
  TryInvoke(_closedAction);
}

void PopupScreen::OnUpdate() {
  // The drag is off while Play moves the sheet, so the tweens have the parts to themselves then.
  if (!_drag->IsEnabled()) return;
  float place = _window->GetRect().AnchoredPosition().y, rest = HeightOf(*_window, Shown);
  if (place >= rest) return;
  // Two measures of the same pull. With a rest of 600, a hidden height of 0 and a `_dragOffHeight`
  // of 200, a window at 500 gives off = 100 / 200 = 0.5 but pulled = 100 / 600, about 0.17. The
  // other parts are therefore gone long before the window is.
  float off = std::min((rest - place) / _dragOffHeight, 1.0f);
  float pulled = (rest - place) / (rest - HeightOf(*_window, Hidden));
  for (auto& part : _animationTargets) {
    // The window is left out, as its height is the input here.
    if (part != _window) part->ApplyValue(part->GetValue(Shown, Hidden, off, true));
  }
  // The value is stored as well as shown, because BlurTween starts from it: a hide after a pull
  // goes on from the blur that is seen.
  if (UseBlur) SetBlurValue(BlurAnimationValue = 1 - pulled);
  _dragPositionChanged.OnNext(pulled);
}

void PopupScreen::OnDragged(DragState state) {
  // The end of a flick comes when that has already sent it away.
  if (!IsInteractable()) return;
  // A finger that takes hold again stops the movement that the last release began.
  if (state != DragState::Ended) return Cancel(_movement);
  float half = (HeightOf(*_window, Shown) + HeightOf(*_window, Hidden)) / 2;
  // Released below the middle it closes, otherwise it returns. Between 600 and 0 the border is
  // 300. This doesn't go through Play, so the drag stays enabled and OnUpdate takes the other
  // parts and the blur along.
  bool isClosing = _window->GetRect().AnchoredPosition().y < half;
  // It stays within reach while it goes back to its place.
  auto way = MoveAnchoredTo(_window, Vec2(_window->GetValue(isClosing ? Hidden : Shown)), _animationTime);
  _movement = way->SetEase(_window->Curve());
  if (isClosing) way->OnComplete(this, [this] { Close(); });
}

// No hide animation, since the window has already reached its hidden pose.
void PopupScreen::Close() {
  OnClosed();
  Disable();
}

}  // namespace ui::zorvik
