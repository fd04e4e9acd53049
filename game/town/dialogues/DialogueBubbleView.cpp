/*
 * Shows a speech bubble whose tail can slide away, and a placeholder that grows to take up room in
 * the layout. The bubble gets its height from the layout or, outside it, from its own fitter. The
 * tail's key 0 is the shown place and key 1 the hidden one, the reverse of the action button's
 * keys.
 */
#include "game/town/dialogues/DialogueBubbleView.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/SizeFitter.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "engine/tweens/Tweens.h"
#include "game/town/dialogues/ElementSlot.h"

namespace town::dialogues {

COMPONENT(DialogueBubbleView)
COMPONENT(DialogueBubblePlaceholderView)
COMPONENT(UserProfileBubbleElementView)

void DialogueBubbleView::Fields(engine::Fields& f) {
  f("Text", _text);
  f("Element", Element);
  f("Tail", _bubbleTail);
  f("TailPositionKeys", _tailPositionKeys);
  f("TailHideDuration", _tailHideDuration);
  f("LayoutElement", _layoutElement);
  f("SizeFitter", _sizeFitter);
}

void DialogueBubbleView::SetText(std::string_view text) { _text->SetText(text); }

void DialogueBubbleView::SetInLayout(bool isInLayout) {
  using enum SizeFitter::Fit;
  _layoutElement->SetIgnoresLayout(!isInLayout);
  // Within the layout the fitter lets go, so that two parties don't set the height.
  _sizeFitter->SetFit(None, isInLayout ? None : Preferred);
}

void DialogueBubbleView::SetTailToShownPosition() {
  // Without this a running hide would move the tail away again and switch it off.
  Cancel(_hideTailTween);
  _bubbleTail->Owner().SetActive(true);
  _bubbleTail->SetAnchoredPosition(_tailPositionKeys->Get(0));
}

void DialogueBubbleView::PlayHideTail() {
  Cancel(_hideTailTween);
  _hideTailTween = MoveAnchoredTo(_bubbleTail, _tailPositionKeys->Get(1), _tailHideDuration)
                       ->SetEase(Ease::OutCubic)
                       ->OnComplete(this, [this] { _bubbleTail->Owner().SetActive(false); });
}

void DialogueBubblePlaceholderView::Fields(engine::Fields& f) { f("LayoutElement", _layoutElement); }

Ref<Tween> DialogueBubblePlaceholderView::Grow(float height, float duration, float overshoot) {
  // OutBack goes past its target and comes back, so with an overshoot the height is greater than
  // asked for a moment.
  return Tween::FromTo(this, 0.0f, height, duration, [this](float now) { SetHeight(now); })
      ->SetEase(Ease::OutBack, overshoot);
}

void DialogueBubblePlaceholderView::SetHeight(float height) {
  // Minimum and preferred height go together, so the layout has no smaller minimum to squeeze the
  // placeholder to.
  _layoutElement->SetMin(AxisY, height);
  _layoutElement->SetPreferred(AxisY, height);
}

void UserProfileBubbleElementView::Fields(engine::Fields& f) { f("AvatarImage", AvatarImage); }

}  // namespace town::dialogues
