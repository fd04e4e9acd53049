#include "game/town/missions/parts/ImageView.h"

#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/Waits.h"

namespace town::missions {

COMPONENT(ImageView)

void ImageView::Fields(engine::Fields& f) {
  f("Image", _image);
  f("FadedAlpha", _fadedAlpha);
}

Task<> ImageView::Show(Ref<Sprite> usual, std::string assetKey, PictureLoader load) {
  int showing = ++_showing;
  // The same mission may be shown anew while its picture is on its way.
  SetSprite(assetKey.empty() || _image->GetSprite() == usual ? usual : nullptr);
  if (assetKey.empty()) co_return;
  auto picture = load(assetKey);
  // One that can't be had now may take as long as an outage.
  constexpr float Moment = 0.5f;
  co_await WhenAny(picture, Delay(Moment, TimeKind::Awake));
  if (!picture.IsDone() && !IsDestroyed() && showing == _showing) SetSprite(usual);
  auto sprite = co_await picture;
  if (!IsDestroyed() && showing == _showing) SetSprite(sprite ? sprite : usual);
}

void ImageView::SetFaded(bool isFaded) { _image->SetAlpha(isFaded ? _fadedAlpha : 1); }

void ImageView::SetSprite(Ref<Sprite> sprite) {
  _image->SetEnabled(bool(sprite));
  _image->SetSprite(std::move(sprite));
}

}  // namespace town::missions
