/*
 * Each tap on the close button runs the action set at that moment, for as long as the hint is
 * enabled.
 */
#include "game/legacy/districts/DistrictHintUi.h"

#include "game/ui/zorvik/common/UIButton.h"

namespace legacy {

COMPONENT(DistrictHintUi)

void DistrictHintUi::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("CloseButton", _closeButton);
}

void DistrictHintUi::OnEnable() {
  ZorvikScreenUI::OnEnable();
  AddUntilDisabled(_closeButton->Clicked().Subscribe([this] { TryInvoke(_closeButtonAction); }));
}

}  // namespace legacy
