/*
 * Moves the three faces of the edit panel, preview, place selection and confirmation, between a
 * hidden and a shown pose. Each Play method that shows or hides starts with Begin, which cancels
 * the running movement and makes a new sequence. The faces then join it with a way made by
 * Showing, MakingWay or Hiding, and the background mostly fades along. One tween is kept for all,
 * so two movements never compete for the same elements.
 */
#include "game/town/map/editing/MapEditUiAnimation.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/Image.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/Tweens.h"

namespace town::map {

void StateAnimationData::AnchorPosData::Fields(engine::Fields& f) {
  f("AnchoredElement", AnchoredElement);
  f("Keys", Keys);
}

void StateAnimationData::Fields(engine::Fields& f) {
  f("Name", Name);
  f("Anchors", Anchors);
  f("CanvasGroups", CanvasGroups);
}

// Adds this face's slides and fades to a sequence that the caller has begun. Key 0 is the hidden
// pose and key 1 the shown one, matched by alpha 0 and 1. Slides and fades have durations of their
// own, so one may end before the other.
void StateAnimationData::Join(Sequence& sequence, const JoinCtx& way) const {
  Log::Info("{} Join alpha={}", Name, way.Alpha);
  for (auto& [element, keys] : Anchors) {
    sequence.Join(MoveAnchoredTo(element, keys->Get(way.KeyIdx), way.Duration)->SetEase(way.AnchorsEase));
  }
  for (auto& group : CanvasGroups) sequence.Join(FadeTo(group, way.Alpha, way.AlphaDuration)->SetEase(way.AlphaEase));
}

// Jumps to the pose that a way with key 0 and alpha 0 leads to, without a tween.
void StateAnimationData::ResetToHide() const {
  Log::Info("{} ResetToHide", Name);
  for (auto& [element, keys] : Anchors) element->SetAnchoredPosition(keys->Get(0));
  for (auto& group : CanvasGroups) group->Alpha = 0;
}

COMPONENT(MapEditUiAnimation)

void MapEditUiAnimation::Fields(engine::Fields& f) {
  f("Background", _background);
  f("PreviewAnimationData", _previewAnimationData);
  f("SelectPlaceAnimationData", _selectPlaceAnimationData);
  f("ConfirmAnimationData", _confirmAnimationData);
  f("ShowEase", _showEase);
  f("ShowDuration", _showDuration);
  f("HideEase", _hideEase);
  f("HideDuration", _hideDuration);
  f("Overshoot", _overshoot);
  f("AlphaShowDuration", _alphaShowDuration);
  f("AlphaEase", _alphaEase);
}

// Without this the tween would go on for a panel that is switched off. Its callback is dropped
// with it.
void MapEditUiAnimation::OnDisable() { Cancel(_tween); }

void MapEditUiAnimation::PlayShowPreview(Callback onComplete) {
  auto sequence = Begin(std::move(onComplete));
  _previewAnimationData.Join(*sequence, Showing());
  FadeBackground(*sequence, 1, _showDuration);
}

// The preview joins in either case, so one left over from before is sent away when it is not
// wanted.
void MapEditUiAnimation::PlayShowSelectPlace(bool showPreview, Callback onComplete) {
  auto sequence = Begin(std::move(onComplete));
  _previewAnimationData.Join(*sequence, showPreview ? Showing() : MakingWay());
  _selectPlaceAnimationData.Join(*sequence, Showing());
  // The leaving face borrows the ease of the arriving one, overshoot included, so the two slide
  // alike.
  _confirmAnimationData.Join(*sequence, MakingWay(Showing().AnchorsEase));
  FadeBackground(*sequence, 1, _showDuration);
}

void MapEditUiAnimation::PlayShowConfirm(bool showPreview, bool rewind, Callback onComplete) {
  // Puts the face back at its start before the new sequence is built. Otherwise a face that
  // already stands there would have no way to go.
  if (rewind) _confirmAnimationData.ResetToHide();
  auto sequence = Begin(std::move(onComplete));
  _previewAnimationData.Join(*sequence, showPreview ? Showing() : MakingWay());
  _confirmAnimationData.Join(*sequence, Showing());
  _selectPlaceAnimationData.Join(*sequence, MakingWay());
  FadeBackground(*sequence, 1, _showDuration);
}

// Takes away the confirmation alone; the preview, the place selection and the background get no
// new movement. As Begin cancels what was running, they stay where it had brought them.
void MapEditUiAnimation::PlayHideConfirm(Callback onComplete) {
  _confirmAnimationData.Join(*Begin(std::move(onComplete)), Hiding());
}

void MapEditUiAnimation::PlayHide(Callback onComplete) {
  auto sequence = Begin(std::move(onComplete));
  for (auto* face : {&_previewAnimationData, &_confirmAnimationData, &_selectPlaceAnimationData}) {
    face->Join(*sequence, Hiding());
  }
  FadeBackground(*sequence, 0, _hideDuration);
}

void MapEditUiAnimation::ResetToHide() {
  // Cancelled first, or a running tween would move the faces out of the hidden pose again.
  Cancel(_tween);
  _background->SetAlpha(0);
  for (auto* face : {&_previewAnimationData, &_confirmAnimationData, &_selectPlaceAnimationData}) face->ResetToHide();
}

void MapEditUiAnimation::Complete() {
  // The local reference keeps the tween alive while it completes, since its callback may start
  // another movement and so replace the member. With no tween there is nothing to do.
  if (auto tween = _tween) tween->Complete();
}

// The callback is attached before anything has joined, so callers must add their parts to the
// returned sequence right away.
Ref<Sequence> MapEditUiAnimation::Begin(Callback onComplete) {
  Cancel(_tween);
  auto sequence = New<Sequence>();
  _tween = sequence->OnComplete(this, std::move(onComplete));
  return sequence;
}

// Key 1 and alpha 1. The fade has its own duration: with a slide of 0.5 and the default fade of
// 0.8, the fade ends last.
StateAnimationData::JoinCtx MapEditUiAnimation::Showing() const {
  return {1, _showDuration, Easing(_showEase).WithOvershoot(_overshoot), 1, _alphaEase, _alphaShowDuration};
}

// Leads to the hidden pose but in the time of showing, because the face leaves while another
// arrives. Without an argument the slide has a default ease.
StateAnimationData::JoinCtx MapEditUiAnimation::MakingWay(Easing ease) const {
  return {0, _showDuration, std::move(ease), 0, _alphaEase, _alphaShowDuration};
}

// Slide and fade both take the hide duration, so the whole face is gone at once.
StateAnimationData::JoinCtx MapEditUiAnimation::Hiding() const {
  return {0, _hideDuration, Easing(_hideEase).WithOvershoot(_overshoot), 0, _alphaEase, _hideDuration};
}

// The ease is fixed here, so changing _alphaEase affects the faces but not the background.
void MapEditUiAnimation::FadeBackground(Sequence& sequence, float alpha, float duration) const {
  sequence.Join(FadeTo(_background, alpha, duration)->SetEase(Ease::InOutQuad));
}

}  // namespace town::map
