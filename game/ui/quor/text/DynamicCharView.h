#pragma once

#include "engine/math/Rect.h"
#include "engine/tweens/Tween.h"
#include "game/ui/quor/animation/TweenEase.h"
#include "game/ui/quor/text/SingleCharView.h"

namespace ui::quor {

// The cell of one character in a `DynamicTextView`. To change it, two letters take turns to roll down through it, like
// the numbers on the wheel of a counter.
class DynamicCharView final : public UiComponent {
 public:
  struct TransformTweenParams {
    // In the row, from its left end and the middle of its height.
    Rect Place;
    TweenEase Ease;
    float Duration = 0;
  };

  struct CharTweenParams {
    // What rolls by, from the present character to the new one: an odd number, from three up. Empty when the character
    // stays as it is.
    std::u32string Sequence;
    // From one letter to the next.
    float Offset = 0;
    float Delay = 0;
    float Duration = 0;
    TweenEase Ease;
    float Overshoot = UsualOvershoot;
  };

  Ref<SingleCharView> PrimaryChar;
  Ref<SingleCharView> SecondaryChar;

  void Fields(engine::Fields& f) override;
  void OnDisable() override;

  // The character that it shows, or will show when it has rolled there.
  char32_t Char() const;
  // These take effect at once.
  void SetChar(char32_t character);
  void SetPlace(const Rect& place);

  // What is on its way isn't held up, however often this is called: a roll gets another last character or, when that is
  // in sight already, is followed by the next roll. Calls back when everything has arrived.
  void SetCharAndAnimate(const TransformTweenParams& move, CharTweenParams roll, bool ignoreTimeScale,
                         std::function<void()> onComplete = {});

  void SetFontColor(Color color);
  void SetFontStyles(const SingleCharView::FontStyles& styles);

 private:
  void Move(const TransformTweenParams& move);
  void Roll(CharTweenParams roll);
  // Shows the place that the roll has reached, counted in characters.
  void ShowRoll(float place);
  // Until the last letter has come to its place.
  bool IsRolling() const;
  // Nothing follows the last letter, should the ease swing beyond its end.
  char32_t SequenceAt(size_t index) const;
  void CallIfArrived();

  TimeKind _time = TimeKind::Game;
  Rect _goal;
  Ref<Tween> _move;

  std::u32string _sequence{EmptyChar};
  float _offset = 0;
  float _reached = 0;
  Ref<Tween> _roll;
  std::optional<CharTweenParams> _nextRoll;

  std::function<void()> _onComplete;
};

}  // namespace ui::quor
