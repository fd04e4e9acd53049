/*
 * Adds Step to Value at each click and lets the number on display run after it. Value changes at
 * once, while _shown follows in the tween.
 */
#include "game/tools/widgets/TapCounter.h"

#include "engine/scene/Register.h"
#include "engine/tweens/Tweens.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/quor/text/DynamicTextView.h"

namespace tools::widgets {

COMPONENT(TapCounter)

void TapCounter::Fields(engine::Fields& f) {
  f("Count", Count);
  f("Buttons", Buttons);
  f("Value", Value);
  f("Step", Step);
  f("Duration", Duration);
}

void TapCounter::OnStart() {
  _shown = float(Value);
  Count->SetText(fmt::to_string(Value));
  for (auto& button : Buttons) AddTo(this, button->Clicked().Subscribe([this] { Add(); }));
}

void TapCounter::Add() {
  Value += Step;
  Cancel(_tween);
  // It starts from _shown, not from the last Value: with a Step of 1, a tap at 3.4 on the way to 5
  // goes on from 3.4 to 6.
  _tween = Tween::FromTo(this, _shown, float(Value), Duration, [this](float number) {
             _shown = number;
             Count->SetTextAndAnimate(fmt::to_string(std::lround(number)));
           })->SetEase(Ease::OutCubic);
}

}  // namespace tools::widgets
