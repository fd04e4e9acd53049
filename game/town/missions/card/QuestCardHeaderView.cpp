/*
 * Switches the header of a mission card between its in-progress and its completed form, and sets
 * the title and its colour. The status methods show one form and hide the other, while
 * ResetAnimation makes both visible again, since the completion tween moves both at once. That
 * tween starts from where ResetAnimation(false) leaves them.
 */
#include "game/town/missions/card/QuestCardHeaderView.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "engine/tweens/Sequence.h"
#include "game/core/localization/Localize.h"

namespace town::missions {

COMPONENT(QuestCardHeaderView)

void QuestCardHeaderView::Fields(engine::Fields& f) {
  f("InProgressHeader", _inProgressHeader);
  f("CompleteHeader", _completeHeader);
  f("TitleFrame", _titleFrame);
  f("TitleText", _titleText);
  f("NewTextColor", _newTextColor);
  f("NormalTextColor", _normalTextColor);
  f("Delay", _delay);
  f("AnimationDuration", _animationDuration);
}

void QuestCardHeaderView::SetCompletedStatus() {
  // The reset comes first because it activates both headers; after the next line it would bring
  // the hidden one back.
  ResetAnimation(true);
  _inProgressHeader.Rect->Owner().SetActive(false);
}

void QuestCardHeaderView::ShowInProgress(Color titleColor) {
  ResetAnimation(false);
  _completeHeader.Rect->Owner().SetActive(false);
  _titleText->SetColor(titleColor);
}

void QuestCardHeaderView::SetTitle(const std::string& key) {
  _titleFrame->SetActive(!key.empty());
  _titleText->SetText(Localize(key).ToString());
}

void QuestCardHeaderView::ResetAnimation(bool toEnd) {
  for (auto* header : {&_completeHeader, &_inProgressHeader}) {
    header->Reset(toEnd);
    header->Rect->Owner().SetActive(true);
  }
}

Ref<Tween> QuestCardHeaderView::GetCompleteTween() {
  return New<Sequence>()
      ->AppendInterval(_delay)
      ->Append(_completeHeader.ToEnd(_animationDuration))
      ->Join(_inProgressHeader.ToEnd(_animationDuration));
}

}  // namespace town::missions
