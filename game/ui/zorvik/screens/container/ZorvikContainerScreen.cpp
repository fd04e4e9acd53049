/*
 * Turns the coming and going of a screen into commands on a container's controls, and passes the
 * container's position on to what is linked to it. Callbacks of those who wait for it to go gather
 * in `_gone`, and `TellGone` calls them whether it was hidden by call, pulled down or shown again
 * too early. The controls must be given to `Init` before it is moved.
 */
#include "game/ui/zorvik/screens/container/ZorvikContainerScreen.h"

#include "game/ui/zorvik/screens/links/ZorvikLinkage.h"
#include "game/ui/zorvik/screens/snapshot/ZorvikUnderlayImage.h"

namespace ui::zorvik {

COMPONENT(ZorvikContainerScreen)

void ZorvikContainerScreen::Init(Ref<ContainerControls> controls) {
  _controls = std::move(controls);
  AddTo(this, _controls->HideToShow->Subscribe([this](float position) { _linkUpdated.OnNext(position); }));
}

void ZorvikContainerScreen::SetShown(bool isShown) {
  // It may come back before it has gone, and they would switch it off later.
  if (isShown) TellGone();
  _controls->Enabled->Set(isShown);
}

void ZorvikContainerScreen::MoveIn(Callback arrived) {
  PlayShowEvent();
  _controls->Show->Execute(arrived);
}

void ZorvikContainerScreen::MoveOut(Callback arrived) {
  PlayHideEvent();
  _gone.push_back(std::move(arrived));
  if (_controls->State->Value() == ContainerState::Hide) {
    // The player is pulling it down.
    auto hidden = _controls->State->Where([](ContainerState state) { return state == ContainerState::Hidden; });
    // `First` ends the subscription after one `Hidden`, so later hides don't set it off again.
    AddTo(this, hidden.First().Subscribe([this] { TellGone(); }));
  } else {
    _controls->Hide->Execute(OnBehalfOf(this, [this] { TellGone(); }));
  }
}

void ZorvikContainerScreen::TellGone() {
  // The list is emptied before the calls, so a callback can add a new waiter or lead back here
  // without anybody being told twice.
  for (auto& gone : std::exchange(_gone, {})) gone();
}

void ZorvikContainerScreen::LinkUnderlay() { The<ZorvikLinkage>().CreateLink(this, Underlay()); }
void ZorvikContainerScreen::UnlinkAll() { The<ZorvikLinkage>().BreakLink(this); }

void ZorvikContainerScreen::SettleIn(const std::string& idleStateId) {
  LinkUnderlay();
  MovingScreen::SettleIn(idleStateId);
}

}  // namespace ui::zorvik
