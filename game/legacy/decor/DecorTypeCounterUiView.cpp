/*
 * Draws the count of a decor type, either at once or with an animation. SetLook picks the two
 * colours, stops the animation that is still going, and then sets everything through Show or
 * builds a sequence that calls Show halfway.
 */
#include "game/legacy/decor/DecorTypeCounterUiView.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/Tweens.h"
#include "game/ui/quor/text/DynamicTextView.h"

namespace legacy {

COMPONENT(DecorTypeCounterUiView)

void DecorTypeCounterUiView::Fields(engine::Fields& f) {
  f("Icon", _icon);
  f("Back", _back);
  f("Slash", _slash);
  f("Current", _current);
  f("Most", _most);
  f("AnimationTime", _animationTime);
}

void DecorTypeCounterUiView::SetLook(const DecorTypeStats& stats, bool now) {
  constexpr Color White{1, 1, 1, 1};
  // At 2 of 3 the sign and texts have the type's colour on white; at 3 of 3 they are white on the
  // type's colour.
  bool isComplete = stats.CurrAmount >= stats.MaxAmount;
  Color front = isComplete ? White : stats.Color, back = isComplete ? stats.Color : White;
  // A sequence left running would later put back the icon and colours of the former look.
  Cancel(_tween);
  if (now) {
    _current->SetText(fmt::to_string(stats.CurrAmount));
    _most->SetText(fmt::to_string(stats.MaxAmount));
    _back->SetColor(back);
    return Show(stats.Icon, front);
  }
  _current->SetTextAndAnimate(fmt::to_string(stats.CurrAmount));
  _most->SetTextAndAnimate(fmt::to_string(stats.MaxAmount));
  // The sign is exchanged while it can't be seen.
  float half = _animationTime / 2;
  // With a time of 0.3 the icon fades out from 0.15 to 0.3, is exchanged at 0.3 and is back at
  // 0.45, when the background has its colour too.
  _tween = New<Sequence>()
               ->AppendInterval(half)
               ->Append(FadeTo(Ref<Graphic>(_icon), 0, half))
               ->Join(ColorTo(Ref<Graphic>(_back), back, _animationTime))
               ->Insert(_animationTime, this,
                        [this, icon = stats.Icon, front] {
                          Show(icon, front);
                          // Show has just set the icon's whole colour, alpha included, so it is
                          // hidden again for the fade that follows.
                          _icon->SetAlpha(0);
                        })
               ->Insert(_animationTime, FadeTo(Ref<Graphic>(_icon), 1, half));
}

void DecorTypeCounterUiView::Show(const Ref<Sprite>& icon, Color front) {
  _icon->SetSprite(icon);
  _icon->SetColor(front);
  _slash->SetColor(front);
  _current->SetColor(front);
  _most->SetColor(front);
}

}  // namespace legacy
