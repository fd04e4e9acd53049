#pragma once

#include "engine/math/Curve.h"
#include "engine/tweens/Tween.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}

namespace minigames::merge {

// A number of which only those digits roll that change: they run through others in copies of the text, which drift
// apart and fade.
class TextCounterAnimation final : public core::UiComponent {
 public:
  Ref<Text> MainText;
  // Laid over it, each with its way upwards and its fading.
  std::vector<Ref<Text>> SecondaryTexts;
  std::vector<Curve> TextCurves, TextAlphaCurves;
  // How far the copies drift, in how many seconds, and for how long the digits roll.
  float Amplitude = 10, Duration = 0.45f, TextDuration = 0.35f;
  int IterationCount = 6;
  // A digit starts up to so many em higher, or lower if this is below 0, and gets to its place by the curve.
  float CharVerticalOffset = 0.25f;
  Curve OffsetCurve;
  // The digits that roll by.
  std::string CharSequence = "123456789";

  void Fields(engine::Fields& f) override;
  void OnDisable() override { Stop(); }

  void SetInstant(const std::string& text);
  void SetAnimated(const std::string& text);

  // What stays while one number becomes another, and what the copies show on the way there. All of them are as wide as
  // the new number: what is left out of one is there without being seen.
  struct Roll {
    std::string StaticText;
    std::vector<std::string> Iterations;
  };
  Roll PlanRoll(const std::string& from, const std::string& to) const;
  // Whose turn it is of so many, after a part of the time from 0 to 1.
  static int GetIterationIndex(float progress, int count);

 private:
  void Stop();

  std::string _currentText;
  Ref<Tween> _sequence;
};

}  // namespace minigames::merge
