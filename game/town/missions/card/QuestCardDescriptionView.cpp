/*
 * Writes the texts and the progress numbers of a mission card, and rolls the current number in
 * when the mission is completed. The current number exists twice, as a main and an animated text,
 * of which one is visible at a time. SetProgress writes both and shows the main one;
 * ResetAnimation(false) switches to the animated one, which GetCompleteTween then moves.
 */
#include "game/town/missions/card/QuestCardDescriptionView.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "engine/tweens/Sequence.h"
#include "game/core/localization/Localize.h"

namespace town::missions {

COMPONENT(QuestCardDescriptionView)

namespace {

// Wraps the localized text in a rich-text tag, so a height of 32 gives
// "<line-height=32>...</line-height>".
std::string WithLineHeight(int height, const std::string& key) {
  return fmt::format("<line-height={}>{}</line-height>", height, Localize(key).ToString());
}

}  // namespace

void QuestCardDescriptionView::Fields(engine::Fields& f) {
  f("TitleText", _titleText);
  f("DescriptionText", _descriptionText);
  f("TaskText", _taskText);
  f("ProgressCurrentTextMain", _progressCurrentTextMain);
  f("ProgressCurrentAnimatedText", _progressCurrentAnimatedText);
  f("ProgressTargetText", _progressTargetText);
  f("TextMove", _textMove);
  f("PreviousTextMove", _previousTextMove);
  f("CurrentTextMove", _currentTextMove);
  f("Delay", _delay);
  f("AnimationDuration", _animationDuration);
  f("TextAnimationDuration", _textAnimationDuration);
}

void QuestCardDescriptionView::SetTitleText(const std::string& key) { _titleText->SetText(WithLineHeight(32, key)); }

void QuestCardDescriptionView::SetDescriptionText(const std::string& key) {
  _descriptionText->SetText(WithLineHeight(16, key));
}

void QuestCardDescriptionView::SetTaskText(const std::string& key) { _taskText->SetText(WithLineHeight(17, key)); }

void QuestCardDescriptionView::SetProgress(int current, int target) {
  // Both get the same number, so switching between them doesn't change what is read.
  for (auto& text : {_progressCurrentTextMain, _progressCurrentAnimatedText})
    text->SetText(fmt::format("<b>{}</b>", current));
  ShowMainText(true);
  // The alpha tag is hexadecimal, 186 of 255, which makes the target paler than the current
  // number.
  _progressTargetText->SetText(fmt::format("<alpha=#BA>/{}", target));
  _textMove.Rect->RebuildLayout();
}

void QuestCardDescriptionView::ResetAnimation(bool toEnd) {
  for (auto* move : {&_textMove, &_previousTextMove, &_currentTextMove}) move->Reset(toEnd);
  ShowMainText(toEnd);
}

Ref<Tween> QuestCardDescriptionView::GetCompleteTween() {
  // The line and both numbers start together after the delay, but the numbers have a duration of
  // their own. Nothing here changes which text is visible, so ResetAnimation(false) has to come
  // first.
  return New<Sequence>()
      ->AppendInterval(_delay)
      ->Append(_textMove.ToEnd(_animationDuration))
      ->Join(_previousTextMove.ToEnd(_textAnimationDuration))
      ->Join(_currentTextMove.ToEnd(_textAnimationDuration));
}

void QuestCardDescriptionView::ShowMainText(bool isMain) {
  _progressCurrentTextMain->SetAlpha(isMain ? 1 : 0);
  _progressCurrentAnimatedText->SetAlpha(isMain ? 0 : 1);
}

}  // namespace town::missions
