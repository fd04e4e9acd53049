/*
 * Fits the plate to the number in each late update, so that it follows texts that change or roll,
 * and makes the number smaller once the plate would exceed MaxWidth.
 */
#include "game/minigames/merge/ui/counters/CurrencyUiView.h"

#include "game/ui/quor/text/DynamicTextView.h"

namespace minigames::merge {

COMPONENT(CurrencyUiView)

void CurrencyUiView::Fields(engine::Fields& f) {
  f("CounterText", CounterText);
  f("Padding", Padding);
  f("MaxWidth", MaxWidth);
}

void CurrencyUiView::OnLateUpdate() {
  float width = CounterText->GetRect().Size().x;
  // With the default values 84 are left for the number. A width of 60 keeps its scale and gives a
  // plate of 116. A width of 120 is scaled by 0.7 and gives exactly 140.
  float scale = width + Padding > MaxWidth ? (MaxWidth - Padding) / width : 1;
  CounterText->GetTransform().SetLocalScale(Vec3(scale));
  GetRect().SetSize(AxisX, width * scale + Padding);
}

void CurrencyUiView::SetCountInstant(int count) { CounterText->SetText(std::to_string(count)); }

void CurrencyUiView::SetCountAnimated(int count) { CounterText->SetTextAndAnimate(std::to_string(count)); }

}  // namespace minigames::merge
