/*
 * Draws the inventory slot, either at once or with the icon shrinking, changing and growing again.
 * The animated way calls the instant one in its middle, so both follow the same rules for what is
 * seen.
 */
#include "game/minigames/merge/ui/inventory/InventoryUiView.h"

#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/text/Text.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/minigames/merge/metas/ItemPicture.h"
#include "game/minigames/merge/ui/items/ItemPictureView.h"

namespace minigames::merge {

COMPONENT(InventoryUiView)

void InventoryUiView::Fields(engine::Fields& f) {
  f("Slot", Slot);
  f("Icon", Icon);
  f("AmountBadge", AmountBadge);
  f("Amount", Amount);
  f("FadeOutTime", FadeOutTime);
  f("FadeInTime", FadeInTime);
}

void InventoryUiView::OnDisable() { Cancel(_sequence); }

void InventoryUiView::SetItems(Ref<ItemPicture> next, int count) {
  Slot->Owner().SetActive(count > 0);
  ShowPicture(Icon, next);
  AmountBadge->SetActive(count > 1);
  Amount->SetText(std::to_string(count));
}

// The old picture makes room for the new one.
void InventoryUiView::SetItemsAnimated(Ref<ItemPicture> next, int count) {
  // Two sequences would pull at the same icon, and the older one could put its outdated count on
  // the slot.
  Cancel(_sequence);
  // A slot that was hidden has no old picture to shrink, so that step takes no time. At a count of
  // 0 the icon shrinks away entirely before the slot is switched off.
  bool isFirst = !Slot->Owner().IsActive();
  _sequence = New<Sequence>()
                  ->Append(ScaleTo(Icon, count > 0 ? 0.5f : 0, isFirst ? 0 : FadeOutTime))
                  ->Append(this, [this, next, count] { SetItems(next, count); })
                  ->Append(ScaleTo(Icon, 1, FadeInTime)->SetEase(Ease::OutBack));
}

}  // namespace minigames::merge
