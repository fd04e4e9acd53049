/*
 * Each click runs the prepared actions and then flips `Switches`, if it is set. The flip starts
 * from the state that the actions have left.
 */
#include "game/tools/controls/ActionButton.h"

#include "engine/scene/Register.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools {

COMPONENT(ActionButton)

void ActionButton::Fields(engine::Fields& f) {
  f("Clicked", Clicked);
  f("Switches", Switches);
}

void ActionButton::OnStart() {
  AddTo(this, Owner().GetComponent<ui::quor::UiButton>()->Clicked().Subscribe([this] {
    DoAll(Clicked);
    if (Switches) Switches->SetActive(!Switches->IsActive());
  }));
}

}  // namespace tools
