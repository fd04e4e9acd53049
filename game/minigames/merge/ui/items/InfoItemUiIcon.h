#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Button;
class Image;
class Material;
class Text;
}  // namespace engine

namespace minigames::merge {

struct ItemMeta;

// The picture of an item, which leads to the item's details.
class InfoItemUiIcon final : public core::UiComponent {
 public:
  Ref<Image> ItemImage;
  Ref<Button> InfoButton;
  // Only in a chain: the item's place there, what marks the one that is shown, and how those look that the player has
  // never met.
  Ref<Text> IndexLabel;
  Ref<SceneObject> SelectedRoot;
  Ref<Material> SepiaMaterial;

  void Fields(engine::Fields& f) override;

  // Nothing hides it.
  void Show(const Ref<const ItemMeta>& item, std::function<void(Ref<const ItemMeta>)> showInfo);
  void ShowInChain(int index, bool isSelected, bool isEncountered);
};

}  // namespace minigames::merge
