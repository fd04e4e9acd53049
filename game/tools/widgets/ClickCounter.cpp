#include "game/tools/widgets/ClickCounter.h"

#include "engine/data/Register.h"
#include "engine/text/Text.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools::widgets {

COMPONENT(ClickCounter)

void ClickCounter::Fields(engine::Fields& f) {
  f("Buttons", Buttons);
  f("Count", Count);
}

void ClickCounter::OnAwake() {
  for (auto& button : Buttons) {
    AddTo(this, button->Clicked().Subscribe([this] { Count->SetText(fmt::to_string(++_clicks)); }));
  }
}

}  // namespace tools::widgets
