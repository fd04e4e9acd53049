#include "game/town/missions/parts/ImageView.h"

#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"

namespace town::missions {

COMPONENT(ImageView)

void ImageView::Fields(engine::Fields& f) {
  f("Image", _image);
  f("FadedAlpha", _fadedAlpha);
}

Task<> ImageView::Show(Ref<Sprite> usual, std::string assetKey, PictureLoader load) {
  int showing = ++_showing;
  SetSprite(assetKey.empty() ? usual : nullptr);
  if (assetKey.empty()) co_return;
  auto sprite = co_await load(assetKey);
  if (!IsDestroyed() && showing == _showing) SetSprite(sprite ? sprite : usual);
}

void ImageView::SetFaded(bool isFaded) { _image->SetAlpha(isFaded ? _fadedAlpha : 1); }

void ImageView::SetSprite(Ref<Sprite> sprite) {
  _image->SetEnabled(bool(sprite));
  _image->SetSprite(std::move(sprite));
}

}  // namespace town::missions
