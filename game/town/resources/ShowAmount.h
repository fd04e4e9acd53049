#pragma once

#include "engine/streams/Property.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/core/ext/RoundOff.h"
#include "game/ui/quor/text/DynamicTextView.h"

namespace town {

// What becomes of a counter that still rolls when the next amount comes.
enum class WhileRolling { StartsAnew, ShowsItAtOnce };

// Keeps a counter at an amount. Its digits roll only while it can be seen.
[[nodiscard]] inline Ref<IDisposable> ShowAmount(const Ref<ReadOnlyProperty<int>>& amount,
                                                 Ref<ui::quor::DynamicTextView> counter, Rounding rounding,
                                                 WhileRolling whileRolling = WhileRolling::StartsAnew) {
  counter->SetText(RoundOff(amount->Value(), rounding));
  return amount->Changes().Subscribe([=](int value) {
    auto text = RoundOff(value, rounding);
    bool isRolling = counter->IsPlayingAnimation();
    if (!counter->IsRunning() || (isRolling && whileRolling == WhileRolling::ShowsItAtOnce)) {
      return counter->SetText(text);
    }
    if (isRolling) counter->SetText(std::string(counter->GetText()));
    counter->SetTextAndAnimate(text);
  });
}

// Options for developers: an amount to write, and one to see the counter roll there.
inline void OfferAmount(const Ref<DebugPanelWrapper>& panel, std::string_view category, std::string_view field,
                        std::string_view option, int initial, Ref<ui::quor::DynamicTextView> counter,
                        Rounding rounding) {
  auto amount = std::make_shared<int>(initial);
  panel->AddField(field, [amount] { return *amount; }, [amount](int value) { *amount = value; }, category);
  auto animate = [=, &panel = *panel] {
    panel.HideDebugPanel();
    counter->SetTextAndAnimate(RoundOff(*amount, rounding));
  };
  panel->AddOption(option, animate, category);
}

}  // namespace town
