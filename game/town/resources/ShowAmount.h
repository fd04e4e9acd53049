#pragma once

#include "engine/streams/Property.h"
#include "game/core/ext/RoundOff.h"
#include "game/ui/quor/text/DynamicTextView.h"

namespace town {

// Keeps a counter at an amount. Its digits roll only while it can be seen.
[[nodiscard]] inline Ref<IDisposable> ShowAmount(const Ref<ReadOnlyProperty<int>>& amount,
                                                 Ref<ui::quor::DynamicTextView> counter, Rounding rounding) {
  counter->SetText(RoundOff(amount->Value(), rounding));
  return amount->Changes().Subscribe([counter, rounding](int value) {
    auto text = RoundOff(value, rounding);
    counter->IsRunning() ? counter->SetTextAndAnimate(text) : counter->SetText(text);
  });
}

}  // namespace town
