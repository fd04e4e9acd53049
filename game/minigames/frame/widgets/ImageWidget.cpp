/*
 * Hands each alpha that the base class sets while fading, or at once, on to a single graphic.
 */
#include "game/minigames/frame/widgets/ImageWidget.h"

#include "engine/canvas/Graphic.h"
#include "engine/scene/Register.h"

namespace minigames::frame {

COMPONENT(ImageWidgetView)

void ImageWidgetView::Fields(engine::Fields& f) {
  AlphaWidgetView::Fields(f);
  f("Image", Image);
}

void ImageWidgetView::OnAlphaChanged(float alpha) { Image->SetAlpha(alpha); }

}  // namespace minigames::frame
