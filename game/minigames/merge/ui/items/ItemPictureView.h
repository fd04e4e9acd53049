#pragma once

#include "engine/canvas/Image.h"
#include "engine/tasks/Task.h"
#include "game/core/view/UiComponent.h"

namespace minigames::merge {

class ItemPicture;

// Shows items in the image beside it. While a picture is on its way, something turns there.
class ItemPictureView final : public core::UiComponent {
 public:
  Task<> Show(Ref<ItemPicture> picture);

 private:
  // Nothing flashes when it comes at once.
  Task<> ShowSignSoon(Ref<ItemPicture> awaited);
  void HideSign();

  Ref<ItemPicture> _picture;
  Ref<RectTransform> _sign;
};

// Nothing shows nothing.
void ShowPicture(const Ref<Image>& image, const Ref<ItemPicture>& picture);

}  // namespace minigames::merge
