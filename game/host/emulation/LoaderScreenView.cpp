/*
 * Fades the loader curtain in and out, with one tween at a time shared by both directions.
 */
#include "game/host/emulation/LoaderScreenView.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/tweens/Tweens.h"

namespace host::emulation {

COMPONENT(LoaderScreenView)

void LoaderScreenView::Fields(engine::Fields& f) {
  f("CanvasGroup", CanvasGroup);
  f("FadeSpeed", FadeSpeed);
}

void LoaderScreenView::SetHideState() {
  if (CanvasGroup) CanvasGroup->Alpha = 0;
  Owner().SetActive(false);
}

Task<> LoaderScreenView::Show() {
  if (!CanvasGroup) co_return;
  // Comes before the activation, so that a Hide that this cuts short can't have the last word.
  auto fade = Fade(1);
  Owner().SetActive(true);
  co_await fade;
}

Task<> LoaderScreenView::Hide() {
  if (!CanvasGroup) co_return;
  co_await Fade(0);
  // A Show in between leaves the alpha above 0, and the curtain stays active.
  if (CanvasGroup && CanvasGroup->Alpha == 0) Owner().SetActive(false);
}

Ref<Tween> LoaderScreenView::Fade(float alpha) {
  Cancel(_tween);
  // Only the remaining way takes time: from 0.25 to 1 at 0.5 is 0.375 seconds.
  return _tween = FadeTo(CanvasGroup, alpha, std::abs(alpha - CanvasGroup->Alpha) * FadeSpeed);
}

}  // namespace host::emulation
