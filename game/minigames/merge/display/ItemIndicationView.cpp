#include "game/minigames/merge/display/ItemIndicationView.h"

#include "game/minigames/merge/display/ItemTimerView.h"

namespace minigames::merge {

COMPONENT(ItemIndicationView)

void ItemIndicationView::Fields(engine::Fields& f) {
  f("OrderIndicator", OrderIndicator);
  f("SequenceLastIndicator", SequenceLastIndicator);
  f("GeneratorIndicator", GeneratorIndicator);
  f("ChestAlertIndicator", ChestAlertIndicator);
  f("Timer", Timer);
}

}  // namespace minigames::merge
