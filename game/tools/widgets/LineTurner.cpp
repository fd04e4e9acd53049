/*
 * A tap only moves an index. A watched value, the localized line at that index, sets the text, so
 * a change of language takes the same path as a tap.
 */
#include "game/tools/widgets/LineTurner.h"

#include "engine/scene/Register.h"
#include "engine/streams/Timers.h"
#include "game/core/localization/Localize.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/quor/text/DynamicTextView.h"

namespace tools::widgets {

COMPONENT(LineTurner)

void LineTurner::Fields(engine::Fields& f) {
  f("Text", Text);
  f("Button", Button);
  f("Lines", Lines);
}

void LineTurner::OnStart() {
  // Three lines give 0, 1, 2, 0. Lines needs an entry, as its size is the divisor.
  AddTo(this, Button->Clicked().Subscribe([this] { _line = (_line + 1) % Lines.size(); }));
  auto line = [](const LineTurner& turner) { return Localize(turner.Lines[turner._line]).ToString(); };
  AddTo(this, EveryValueChanged(Ref(this), line).Subscribe([this](const std::string& words) {
    Text->SetTextAndAnimate(words);
  }));
}

}  // namespace tools::widgets
