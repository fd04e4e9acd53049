/*
 * Plays a bubble's life as one tween sequence: it fades and grows in, waits, then fades and
 * shrinks out. Showing and hiding both replace the sequence that is running, so at most one drives
 * the alpha and the scale. While the bubble is visible, its root copies the main camera's rotation
 * each frame.
 */
#include "game/ui/speech/SpeechBubbleView.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/RectTransform.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "engine/tweens/TransformTweens.h"
#include "game/core/ext/CollectionExtensions.h"

namespace ui {

COMPONENT(SpeechBubbleView)

void SpeechBubbleView::RotationSettings::Fields(engine::Fields& f) {
  f("EndRotation", EndRotation);
  f("MirrorBeak", MirrorBeak);
}

void SpeechBubbleView::Fields(engine::Fields& f) {
  f("Root", _root);
  f("Text", _text);
  f("CanvasGroup", _canvasGroup);
  f("BubbleTransform", _bubbleTransform);
  f("BeakTransform", _beakTransform);
  f("ShowDuration", _showDuration);
  f("DisplayDuration", _displayDuration);
  f("HideDuration", _hideDuration);
  f("FadeInCurve", _fadeInCurve);
  f("FadeOutCurve", _fadeOutCurve);
  f("ScaleInCurve", _scaleInCurve);
  f("ScaleOutCurve", _scaleOutCurve);
  f("ScaleHidden", _scaleHidden);
  f("EndRotations", _endRotations);
}

void SpeechBubbleView::OnStart() { _canvasGroup->Alpha = 0; }

void SpeechBubbleView::OnLateUpdate() {
  // A hidden bubble isn't seen, so its turning can wait until the alpha leaves 0.
  if (_canvasGroup->Alpha == 0) return;
  if (auto camera = Camera::Main()) _root->SetRotation(camera->GetTransform().Rotation());
}

void SpeechBubbleView::SetText(std::string text) {
  _text->SetText(std::move(text));
  // The bubble's size may depend on its text, so the layout is renewed at once.
  _root->RebuildLayout();
}

void SpeechBubbleView::Show() {
  // The old sequence has to go first, or it would go on changing the alpha and scale that are
  // reset below.
  Cancel(_sequence);
  auto& pose = DrawOneOf(_endRotations);
  _canvasGroup->Alpha = 0;
  _bubbleTransform->SetLocalScale(_scaleHidden);
  _bubbleTransform->SetLocalAngles(pose.EndRotation);
  // A scale of -1 on x flips the beak to the other side.
  _beakTransform->SetLocalScale({pose.MirrorBeak ? -1 : 1, 1, 1});
  _sequence = GetShowSequence();
}

void SpeechBubbleView::Hide() {
  Cancel(_sequence);
  _sequence = GetHideSequence();
}

Ref<Sequence> SpeechBubbleView::GetShowSequence() {
  // The way out is part of the same sequence. With 0.2 to show, 2 to display and 0.3 to hide, it
  // starts at 2.2 and ends at 2.5.
  return New<Sequence>()
      ->Append(FadeTo(_canvasGroup, 1, _showDuration)->SetEase(_fadeInCurve))
      ->Join(ScaleTo(_bubbleTransform, 1.0f, _showDuration)->SetEase(_scaleInCurve))
      ->Insert(_showDuration + _displayDuration, GetHideSequence());
}

Ref<Sequence> SpeechBubbleView::GetHideSequence() {
  return New<Sequence>()
      ->Append(FadeTo(_canvasGroup, 0, _hideDuration)->SetEase(_fadeOutCurve))
      ->Join(ScaleTo(_bubbleTransform, _scaleHidden, _hideDuration)->SetEase(_scaleOutCurve));
}

}  // namespace ui
