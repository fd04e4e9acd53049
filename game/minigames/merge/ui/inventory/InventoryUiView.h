#pragma once

#include "engine/tweens/Tween.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace minigames::merge {

class ItemPicture;

// What waits off the board: a slot with the picture of the next item and the number of all. Without any there is only
// its place.
class InventoryUiView final : public core::UiComponent {
 public:
  Ref<Button> Slot;
  Ref<Image> Icon;
  // Only for more than one.
  Ref<SceneObject> AmountBadge;
  Ref<Text> Amount;
  float FadeOutTime = 0.12f, FadeInTime = 0.2f;

  void Fields(engine::Fields& f) override;
  void OnDisable() override;

  void SetItems(Ref<ItemPicture> next, int count);
  void SetItemsAnimated(Ref<ItemPicture> next, int count);

 private:
  Ref<Tween> _sequence;
};

}  // namespace minigames::merge
