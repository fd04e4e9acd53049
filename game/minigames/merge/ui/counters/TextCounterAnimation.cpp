/*
 * Changes a number by rolling only the digits that differ. MainText shows the digits that stay,
 * while the secondary texts lie over it with the rolling ones and move and fade by their own
 * curves. PlanRoll prepares the texts for all steps, a sequence plays them, and Stop brings
 * everything to rest with the plain number.
 */
#include "game/minigames/merge/ui/counters/TextCounterAnimation.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/random/Random.h"
#include "engine/text/Text.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/Tweens.h"

namespace minigames::merge {

COMPONENT(TextCounterAnimation)

namespace {

std::string Unseen(char character) { return fmt::format("<color=#00000000>{}</color>", character); }

// One without a curve of its own neither moves nor fades.
Curve CurveOr(const std::vector<Curve>& curves, size_t index) {
  return index < curves.size() ? curves[index] : Curve({{0, 0}, {1, 0}});
}

}  // namespace

void TextCounterAnimation::Fields(engine::Fields& f) {
  f("MainText", MainText);
  f("SecondaryTexts", SecondaryTexts);
  f("TextCurves", TextCurves);
  f("TextAlphaCurves", TextAlphaCurves);
  f("Amplitude", Amplitude);
  f("Duration", Duration);
  f("TextDuration", TextDuration);
  f("IterationCount", IterationCount);
  f("CharVerticalOffset", CharVerticalOffset);
  f("OffsetCurve", OffsetCurve);
  f("CharSequence", CharSequence);
}

void TextCounterAnimation::SetInstant(const std::string& text) {
  // Stop writes the current text, so the new one has to be stored first.
  _currentText = text;
  Stop();
}

void TextCounterAnimation::SetAnimated(const std::string& text) {
  if (text == _currentText) return;
  // Ends a roll that is still running. Its target is already the current text, so the new roll is
  // compared with that and not with the digits seen halfway.
  Stop();
  auto roll = PlanRoll(_currentText, text);
  _currentText = text;
  MainText->SetText(roll.StaticText);

  auto sequence = New<Sequence>();
  for (size_t i = 0; i < SecondaryTexts.size(); ++i) {
    auto& copy = SecondaryTexts[i];
    copy->SetAlpha(1);
    sequence->Insert(0, MoveAnchoredTo(copy, AxisY, Amplitude, Duration)->SetEase(CurveOr(TextCurves, i)));
    sequence->Insert(0, FadeTo(copy, 0, Duration)->SetEase(CurveOr(TextAlphaCurves, i)));
  }
  auto show = [this, iterations = std::move(roll.Iterations)](float progress) {
    for (auto& copy : SecondaryTexts) copy->SetText(iterations.at(GetIterationIndex(progress, int(iterations.size()))));
  };
  // Without this the copies, which are visible from here on, could show the texts of an earlier
  // roll until the tween's first step.
  show(0);
  sequence->Insert(0, Tween::FromTo(this, 0, 1, TextDuration, show));
  // At the end the whole number is put on MainText and the copies vanish.
  _sequence = sequence->OnComplete(this, [this] { Stop(); });
}

void TextCounterAnimation::Stop() {
  Cancel(_sequence);
  MainText->SetText(_currentText);
  for (auto& copy : SecondaryTexts) {
    copy->SetAlpha(0);
    RectOf(*copy).SetAnchoredPosition(AxisY, 0);
  }
}

TextCounterAnimation::Roll TextCounterAnimation::PlanRoll(const std::string& from, const std::string& to) const {
  auto& random = The<Random>();
  // One more than the iterations, for the step that shows the real digits.
  Roll roll{.Iterations = std::vector<std::string>(size_t(IterationCount) + 1)};
  // A number that gets longer is compared from the left, any other from the right.
  size_t shift = from.size() > to.size() ? from.size() - to.size() : 0;
  for (size_t i = 0; i < to.size(); ++i) {
    // From 105 to 95 the shift is 1, so 0 is compared with 9 and 5 with 5, and only the first
    // digit rolls. From 1 to 10 there is no shift, and the 0 lies past the old end and rolls.
    bool isSame = i + shift < from.size() && from[i + shift] == to[i];
    // A digit that isn't to be seen is written transparent and not left out, so that the others
    // keep their places in both layers.
    roll.StaticText += isSame ? std::string(1, to[i]) : Unseen(to[i]);
    // One random height for each digit, kept through all its steps, on the side that the sign of
    // CharVerticalOffset gives.
    float offset = random.Float(0, std::abs(CharVerticalOffset)) * (CharVerticalOffset < 0 ? -1 : 1);
    for (int step = 0; step <= IterationCount; ++step) {
      if (isSame) {
        roll.Iterations[size_t(step)] += Unseen(to[i]);
        continue;
      }
      // CharSequence must not be empty if there are steps before the last one.
      char digit = step == IterationCount ? to[i] : CharSequence.at(size_t(random.Int(0, int(CharSequence.size()))));
      // The height shrinks as the curve rises, and where it reaches 1 the digit is in its place.
      // IterationCount has to be above zero here, as it divides the step.
      float height = offset * (1 - OffsetCurve.At(float(step) / float(IterationCount)));
      roll.Iterations[size_t(step)] += fmt::format("<voffset={:.3f}em>{}</voffset>", height, digit);
    }
  }
  return roll;
}

// Multiplies by the count and not by the last index, so the final text comes early and stays: with
// five texts it is reached at about 0.7. Progress outside 0 to 1 is clamped, and count has to be
// at least 1.
int TextCounterAnimation::GetIterationIndex(float progress, int count) {
  return std::min(int(std::nearbyint(std::clamp(progress, 0.0f, 1.0f) * float(count))), count - 1);
}

}  // namespace minigames::merge
