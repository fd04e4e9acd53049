/*
 * Puts an item's picture into the Image on the same object and loads it first where need be. Show
 * keeps the wanted picture in _picture, and whatever goes on after a wait compares against it, so
 * the latest call wins.
 */
#include "game/minigames/merge/ui/items/ItemPictureView.h"

#include "engine/assets/Assets.h"
#include "engine/scene/Instantiate.h"
#include "engine/tasks/Waits.h"
#include "game/minigames/merge/metas/ItemPicture.h"

namespace minigames::merge {

COMPONENT(ItemPictureView)

Task<> ItemPictureView::Show(Ref<ItemPicture> picture) {
  _picture = picture;
  auto image = Owner().GetComponent<Image>();
  auto sprite = picture ? picture->GetSprite() : nullptr;
  if (picture && !sprite) {
    image->SetEnabled(false);
    ShowSignSoon(picture);
    sprite = co_await picture->Load();
    // Something else may be shown by now.
    if (!image || _picture != picture) co_return;
  }
  HideSign();
  image->SetSprite(sprite);
  image->SetEnabled(bool(sprite));
}

Task<> ItemPictureView::ShowSignSoon(Ref<ItemPicture> awaited) {
  constexpr float Patience = 0.3f, Size = 0.7f;
  Ref<RectTransform> place = &GetRect();
  co_await Delay(Patience, TimeKind::Real);
  // During the wait the view may have gone, another picture been asked for, the sprite come or a
  // sign appeared. In each of these cases a new spinner would be too late or one too many.
  if (!place || _picture != awaited || awaited->GetSprite() || _sign) co_return;
  _sign = Instantiate(The<Assets>().Load<RectTransform>("ui/Spinner"), place.Get());
  _sign->SetLocalScale(Vec3(Size));
}

void ItemPictureView::HideSign() {
  if (auto sign = std::exchange(_sign, nullptr)) sign->Owner().Destroy();
}

void ShowPicture(const Ref<Image>& image, const Ref<ItemPicture>& picture) {
  image->Owner().GetOrAddComponent<ItemPictureView>()->Show(picture);
}

}  // namespace minigames::merge
