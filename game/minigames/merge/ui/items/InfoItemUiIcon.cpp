/*
 * Shows an item as a small picture with a button that passes this item to a callback. Show comes
 * first and decides whether the icon is seen at all; ShowInChain then adds what only a chain
 * needs.
 */
#include "game/minigames/merge/ui/items/InfoItemUiIcon.h"

#include "engine/canvas/Image.h"
#include "engine/draw/Material.h"
#include "engine/text/Text.h"
#include "game/core/ext/ButtonExtensions.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/merge/metas/ItemMeta.h"
#include "game/minigames/merge/ui/items/ItemPictureView.h"

namespace minigames::merge {

COMPONENT(InfoItemUiIcon)

void InfoItemUiIcon::Fields(engine::Fields& f) {
  f("ItemImage", ItemImage);
  f("InfoButton", InfoButton);
  f("IndexLabel", IndexLabel);
  f("SelectedRoot", SelectedRoot);
  f("SepiaMaterial", SepiaMaterial);
}

void InfoItemUiIcon::Show(const Ref<const ItemMeta>& item, std::function<void(Ref<const ItemMeta>)> showInfo) {
  Owner().SetActive(bool(item));
  if (!item) return core::ButtonExtensions::SetHandler(InfoButton, {});
  ShowPicture(ItemImage, item->SmallIconSprite);
  // Item and callback are captured by value, so the click doesn't depend on the caller's
  // references living on.
  core::ButtonExtensions::SetHandler(InfoButton, [item, showInfo] { core::TryInvoke(showInfo, item); });
}

void InfoItemUiIcon::ShowInChain(int index, bool isSelected, bool isEncountered) {
  IndexLabel->SetText(std::to_string(index));
  SelectedRoot->SetActive(isSelected);
  // Icons are used again for other items, so the material is set both ways: null takes off the
  // sepia of an earlier one.
  ItemImage->SetMaterial(isEncountered ? nullptr : SepiaMaterial);
}

}  // namespace minigames::merge
