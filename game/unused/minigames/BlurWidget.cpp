/*
 * Ties the strength of a blur to the widget's alpha, through a source on the main camera.
 */
#include "game/unused/minigames/BlurWidget.h"

#include "engine/canvas/BlurImage.h"
#include "engine/draw/BlurSource.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Register.h"

namespace minigames::frame {

COMPONENT(BlurWidgetView)

void BlurWidgetView::Fields(engine::Fields& f) {
  AlphaWidgetView::Fields(f);
  f("BlurImage", BlurImage);
  f("BlurStrength", BlurStrength);
}

void BlurWidgetView::PlayShowTween(Callback onComplete) {
  auto camera = Camera::Main();
  // Set before the tween, as OnAlphaChanged does nothing without a source. One that is already
  // there is kept.
  if (camera && !BlurImage->Source()) BlurImage->SetSource(camera->Owner().GetOrAddComponent<BlurSource>());
  ResetToHidden();
  AlphaWidgetView::PlayShowTween(std::move(onComplete));
}

void BlurWidgetView::OnAlphaChanged(float alpha) {
  auto& source = BlurImage->Source();
  if (!source) return;
  // At a strength of 4, an alpha of 0.5 gives a radius of 2.
  source->Blur.Radius = BlurStrength * alpha;
  // Updates without limit while visible, and at a rate of 0 once alpha is 0.
  source->MaximumUpdateRate = alpha > 0 ? std::numeric_limits<float>::infinity() : 0;
}

}  // namespace minigames::frame
