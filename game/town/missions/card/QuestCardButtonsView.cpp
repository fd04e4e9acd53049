/*
 * Shows the button of a mission card and reveals it when the mission is completed. ButtonView sets
 * the text, icon, colours and loading sign, while QuestCardButtonsView decides whether the button
 * is there and uncovers it by filling a mask. ResetAnimation puts the mask and the moving parts at
 * the start or the end, and GetCompleteTween leads from that start to the end.
 */
#include "game/town/missions/card/QuestCardButtonsView.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "engine/tweens/Sequence.h"
#include "game/core/localization/Localize.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::missions {

COMPONENT(ButtonView)
COMPONENT(QuestCardButtonsView)

void ButtonView::Fields(engine::Fields& f) {
  f("AnimatedRects", AnimatedRects);
  f("Button", _button);
  f("TextMesh", _textMesh);
  f("IconImage", _iconImage);
  f("FillImage", _fillImage);
  f("EdgeImage", _edgeImage);
  f("Loader", _loader);
}

void ButtonView::SetText(const std::string& key) { _textMesh->SetText(Localize(key).ToString()); }

void ButtonView::SetIcon(Ref<Sprite> icon) { _iconImage->SetSprite(std::move(icon)); }

void ButtonView::SetFill(Color color) {
  // The edge is a fifth darker than the fill and keeps its opacity: (1, 0.5, 0, 1) gives (0.8,
  // 0.4, 0, 1).
  constexpr Color EdgeShade{0.8f, 0.8f, 0.8f, 1};
  _fillImage->SetColor(color);
  _edgeImage->SetColor(color * EdgeShade);
}

void ButtonView::SetLoading(bool isLoading) {
  // The loader takes the place of the text; the icon and the fill stay.
  _loader->SetActive(isLoading);
  _textMesh->Owner().SetActive(!isLoading);
}

Observable<> ButtonView::Clicked() const { return _button->Clicked(); }

void QuestCardButtonsView::Fields(engine::Fields& f) {
  f("Button", _button);
  f("ButtonMask", _buttonMask);
  f("Delay", _delay);
  f("FillDuration", _fillDuration);
  f("FillEase", _fillEase);
}

void QuestCardButtonsView::SetButtonView(const MissionLook& look, const std::string& textKey) {
  _button->Owner().SetActive(!textKey.empty());
  _button->SetText(textKey);
  _button->SetIcon(look.Picture);
  _button->SetFill(look.Tint);
}

void QuestCardButtonsView::ResetAnimation(bool toEnd) {
  _buttonMask->SetFillAmount(toEnd ? 1 : 0);
  for (auto& move : _button->AnimatedRects) move.Reset(toEnd);
}

Ref<Tween> QuestCardButtonsView::GetCompleteTween() {
  auto sequence =
      New<Sequence>()->AppendInterval(_delay)->Append(FillTo(_buttonMask, 1, _fillDuration)->SetEase(_fillEase));
  // The parts move for as long as the mask fills, so all of them end together.
  for (auto& move : _button->AnimatedRects) sequence->Join(move.ToEnd(_fillDuration));
  return sequence;
}

}  // namespace town::missions
