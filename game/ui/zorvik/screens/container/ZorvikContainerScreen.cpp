#include "game/ui/zorvik/screens/container/ZorvikContainerScreen.h"

#include "game/ui/zorvik/screens/links/ZorvikLinkage.h"
#include "game/ui/zorvik/screens/snapshot/ZorvikUnderlayImage.h"

namespace ui::zorvik {

COMPONENT(ZorvikContainerScreen)

void ZorvikContainerScreen::Init(Ref<ContainerControls> controls) {
  _controls = std::move(controls);
  AddTo(this, _controls->HideToShow->Subscribe([this](float position) { _linkUpdated.OnNext(position); }));
}

void ZorvikContainerScreen::MoveIn(Callback arrived) {
  PlayShowEvent();
  _controls->Show->Execute(arrived);
}

void ZorvikContainerScreen::MoveOut(Callback arrived) {
  PlayHideEvent();
  // The player is pulling it down.
  if (_controls->State->Value() == ContainerState::Hide) {
    auto hidden = _controls->State->Where([](ContainerState state) { return state == ContainerState::Hidden; });
    AddTo(this, hidden.First().Subscribe([arrived = std::move(arrived)] { arrived(); }));
    return;
  }
  _controls->Hide->Execute(arrived);
}

void ZorvikContainerScreen::LinkUnderlay() { The<ZorvikLinkage>().CreateLink(this, Underlay()); }
void ZorvikContainerScreen::UnlinkAll() { The<ZorvikLinkage>().BreakLink(this); }

void ZorvikContainerScreen::SettleIn(const std::string& idleStateId) {
  LinkUnderlay();
  MovingScreen::SettleIn(idleStateId);
}

}  // namespace ui::zorvik
