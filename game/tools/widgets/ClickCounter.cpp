/*
 * Adds the clicks of several buttons into one number and shows it with an animation; the count
 * starts at 0 for each new component.
 */
#include "game/tools/widgets/ClickCounter.h"

#include "engine/data/Register.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/quor/text/DynamicTextView.h"

namespace tools::widgets {

COMPONENT(ClickCounter)

void ClickCounter::Fields(engine::Fields& f) {
  f("Buttons", Buttons);
  f("Count", Count);
}

void ClickCounter::OnAwake() {
  for (auto& button : Buttons) {
    AddTo(this, button->Clicked().Subscribe([this] { Count->SetTextAndAnimate(fmt::to_string(++_clicks)); }));
  }
}

}  // namespace tools::widgets
