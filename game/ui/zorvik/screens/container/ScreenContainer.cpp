/*
 * Drives a popup through a set of controls: what others set or execute there is passed on to the
 * popup, and the popup's position and closing come back as states. A call to show leads through
 * `Show` to `Shown`, one to hide through `Hide` to `Hidden`, both ending in `Arrive`. When the
 * player closes it, the position decides when it is hidden.
 */
#include "game/ui/zorvik/screens/container/ScreenContainer.h"

#include "game/ui/quor/popup/UiPopupView.h"

namespace ui::zorvik {

namespace {

// Nearer than this to an end is there.
constexpr float Threshold = 0.01f;

}  // namespace

ScreenContainer::ScreenContainer(const Ref<IContent<quor::UiPopupView>>& content) {
  auto view = content->Get();
  _containerTransform = &view->GetTransform();
  _widgetRoot = view->ContentRect;
  _popup = AddTo(this, New<quor::PopupEntity>(view));
  _controls = AddTo(this, New<ContainerControls>(_popup->NormalizedPosition()));

  AddTo(this, _controls->Enabled->Subscribe([this](bool enabled) { _popup->SetEnabled(enabled); }));
  AddTo(this, _controls->Interactable->Subscribe([this](bool interactable) { _popup->SetInteractable(interactable); }));
  AddTo(this, _controls->Show->Subscribe([this](const Callback& onComplete) { Show(onComplete); }));
  AddTo(this, _controls->Hide->Subscribe([this](const Callback& onComplete) { Hide(onComplete); }));
  // Nobody calls back for one that the player has pulled down.
  auto noticeEnd = [this] {
    // The position is also 0 when a show begins, so only a container that is leaving may become
    // `Hidden` here.
    bool isLeaving = _controls->State->Value() == ContainerState::Hide;
    if (isLeaving && _controls->HideToShow->Value() <= 0) _controls->State->Set(ContainerState::Hidden);
  };
  AddTo(this, _popup->Closed().Subscribe([this, noticeEnd](quor::PopupEntity::CloseReason reason) {
    // A close by method call isn't the player's, so it must not execute `Close`.
    if (reason == quor::PopupEntity::CloseReason::MethodCall) return;
    _controls->State->Set(ContainerState::Hide);
    _controls->Close->Execute();
    // The finger may have taken it all the way.
    noticeEnd();
  }));
  AddTo(this, _controls->HideToShow->Subscribe([noticeEnd](float) { noticeEnd(); }));
  // Comes after the subscriptions, because the property starts as true and this change has to
  // reach the popup.
  _controls->Enabled->Set(false);
}

void ScreenContainer::Show(const Callback& onComplete) {
  // At 0.995 it counts as there, since that is above 0.99: nothing moves, and the callback runs
  // before this returns.
  bool isThere = _controls->HideToShow->Value() >= 1 - Threshold;
  // Whoever waited for it to go hears that first.
  if (!isThere) _popup->PlayShow([this, onComplete] { Arrive(ContainerState::Shown, onComplete); });
  _controls->State->Set(ContainerState::Show);
  if (isThere) Arrive(ContainerState::Shown, onComplete);
}

void ScreenContainer::Hide(const Callback& onComplete) {
  bool isGone = _controls->HideToShow->Value() <= Threshold;
  if (!isGone) _popup->PlayHide([this, onComplete] { Arrive(ContainerState::Hidden, onComplete); });
  // Set even if it is gone already, so that listeners see `Hide` before `Hidden` in either case.
  _controls->State->Set(ContainerState::Hide);
  if (isGone) Arrive(ContainerState::Hidden, onComplete);
}

void ScreenContainer::Arrive(ContainerState state, const Callback& onComplete) {
  _controls->State->Set(state);
  TryInvoke(onComplete);
}

}  // namespace ui::zorvik
