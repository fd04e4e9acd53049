/*
 * Takes a view between two poses and reports on the way how much of it is there. Showing and
 * hiding both go through `PlayTween`, which replaces the tween under way with one from the
 * subclass's `TweenTo`. The subclasses decide what a pose is: a place or an alpha.
 */
#include "game/minigames/frame/widgets/WidgetView.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/Register.h"
#include "engine/sound/Sounds.h"
#include "engine/tweens/Tweens.h"

namespace minigames::frame {

COMPONENT(SimpleWidgetView)

void WidgetView::Fields(engine::Fields& f) {
  f("ShowEase", ShowEase);
  f("HideEase", HideEase);
  f("Duration", Duration);
  f("ShowSound", ShowSound);
  f("HideSound", HideSound);
}

void WidgetView::PlayShowTween(Callback onComplete) {
  if (!ShowSound.empty()) The<Sounds>().Play(ShowSound);
  PlayTween(1, ShowEase, std::move(onComplete));
}

void WidgetView::PlayHideTween(Callback onComplete) {
  if (!HideSound.empty()) The<Sounds>().Play(HideSound);
  PlayTween(0, HideEase, std::move(onComplete));
}

void WidgetView::PlayTween(int pose, const ui::quor::TweenEase& ease, Callback onComplete) {
  // Two tweens at once would pull the view towards both poses.
  Cancel(_tween);
  _tween = TweenTo(pose, Duration)->SetEase(ease)->SetTime(TimeKind::Real);
  _tween->OnComplete(this, std::move(onComplete));
  _tween->OnUpdate(this, [this, pose] {
    // Without a duration it counts as arrived, which also avoids dividing by 0.
    float share = Duration > 0 ? _tween->Position() / Duration : 1;
    // Goes by the time of this tween, not by the place: hiding starts from 1 even if showing was
    // cut off halfway.
    SetBlend(pose == 1 ? share : 1 - share);
  });
}

void WidgetView::ResetTo(int pose) {
  Cancel(_tween);
  PutTo(pose);
  SetBlend(float(pose));
}

void WidgetView::SetBlend(float blend) {
  // Softens the ends: 0.25 becomes about 0.16, while 0, 0.5 and 1 stay.
  if (_blend) _blend->Set(glm::smoothstep(0.0f, 1.0f, blend));
}

void SimpleWidgetView::Fields(engine::Fields& f) {
  WidgetView::Fields(f);
  f("ContentRect", ContentRect);
  f("Positions", Positions);
}

Ref<Tween> SimpleWidgetView::TweenTo(int pose, float duration) {
  return MoveAnchoredTo(ContentRect, Positions.at(size_t(pose)), duration);
}

void SimpleWidgetView::PutTo(int pose) { ContentRect->SetAnchoredPosition(Positions.at(size_t(pose))); }

void AlphaWidgetView::Fields(engine::Fields& f) {
  WidgetView::Fields(f);
  f("Alphas", Alphas);
}

Ref<Tween> AlphaWidgetView::TweenTo(int pose, float duration) {
  return Tween::To(Ref(this), &AlphaWidgetView::Alpha, &AlphaWidgetView::SetAlpha, Alphas.at(size_t(pose)), duration);
}

void AlphaWidgetView::SetAlpha(float alpha) {
  // Kept because the next tween starts from here.
  _alpha = alpha;
  OnAlphaChanged(alpha);
}

}  // namespace minigames::frame
