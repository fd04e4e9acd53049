/*
 * Switches one panel between two faces, an item and a hint, which share a background whose colour
 * each sets for itself. Within the item's face, the timer and the description take turns. The
 * price is set apart from both and alone decides which of the buttons for selling and removing is
 * there.
 */
#include "game/minigames/merge/ui/items/ItemInfoUiView.h"

#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localize.h"
#include "game/minigames/merge/metas/ItemMeta.h"
#include "game/minigames/merge/ui/items/FilledTimerUiView.h"
#include "game/minigames/merge/ui/items/GeneratorEnergyWidget.h"
#include "game/minigames/merge/ui/items/ItemPictureView.h"
#include "game/minigames/merge/ui/items/ItemTexts.h"

namespace minigames::merge {

COMPONENT(ItemInfoUiView)

void ItemInfoUiView::Fields(engine::Fields& f) {
  f("ItemView", ItemView);
  f("HintView", HintView);
  f("CanvasGroup", CanvasGroup);
  f("BackgroundGradient", BackgroundGradient);
  f("HintColor", HintColor);
  f("ItemImage", ItemImage);
  f("ItemNameLabel", ItemNameLabel);
  f("ItemDescriptionLabel", ItemDescriptionLabel);
  f("ItemLevelLabel", ItemLevelLabel);
  f("ItemPriceLabel", ItemPriceLabel);
  f("GeneratorRechargingLabel", GeneratorRechargingLabel);
  f("HintLabel", HintLabel);
  f("LastInSequenceImage", LastInSequenceImage);
  f("EnergyWidget", EnergyWidget);
  f("CooldownTimer", CooldownTimer);
  f("InfoButton", InfoButton);
  f("RemoveButton", RemoveButton);
  f("SellButton", SellButton);
}

// The cooldown is not dealt with here: the caller follows up with ShowTimer or HideTimer, or the
// state of the last item would stay.
void ItemInfoUiView::SetupItem(const ItemMeta& item, bool isBoxed) {
  ShowPicture(ItemImage, item.LargeIconSprite);
  ItemNameLabel->SetText(ItemName(item));
  ItemLevelLabel->SetText(std::to_string(ItemLevel(item)));
  ItemDescriptionLabel->SetText(ItemDescription(item, isBoxed));
  // Without a chain there is no last level, and the mark stays hidden.
  LastInSequenceImage->SetActive(item.Sequence && item.Sequence->IsMaxLevel(item.Id));
  EnergyWidget->Setup(item);
  // A generator that takes no energy counts as a chest, whose wait is an opening and not a
  // recharge. The text is prepared for all items but only seen once ShowTimer turns its label on.
  bool isChest = item.Generator && item.Generator->EnergyConsumption == 0;
  GeneratorRechargingLabel->SetText(
      core::Localize(isChest ? "{@merge_chest_opening_hint}" : "{@merge_recharging}").ToString());
  if (item.Sequence) BackgroundGradient->SetColor(item.Sequence->VisualColor);
  ItemView->SetActive(true);
  HintView->SetActive(false);
}

void ItemInfoUiView::SetupHint(std::string_view localizationKey) {
  // An empty key stands for the default hint. The choice is copied into a string of its own for
  // Localize.
  std::string key(localizationKey.empty() ? "{@merge_hint_default}" : localizationKey);
  HintLabel->SetText(core::Localize(key).ToString());
  // The colour of the last item's chain would otherwise stay behind the hint.
  BackgroundGradient->SetColor(HintColor);
  ItemView->SetActive(false);
  HintView->SetActive(true);
}

void ItemInfoUiView::ShowTimer(const ItemCooldownData& wait, std::function<DateTime()> getCurrentUtcTime) {
  CooldownTimer->StartTimer(wait, std::move(getCurrentUtcTime));
  GeneratorRechargingLabel->Owner().SetActive(true);
  // The description makes way for the waiting label, and HideTimer swaps them back.
  ItemDescriptionLabel->Owner().SetActive(false);
}

void ItemInfoUiView::HideTimer() {
  CooldownTimer->StopTimer();
  GeneratorRechargingLabel->Owner().SetActive(false);
  ItemDescriptionLabel->Owner().SetActive(true);
}

void ItemInfoUiView::SetPrice(std::optional<uint32_t> price) {
  // No price hides both buttons, 0 leaves only the one for removing, and 15 leaves only the one
  // for selling, with the label +15. An empty optional doesn't equal 0, so the two cases stay
  // apart.
  RemoveButton->Owner().SetActive(price == 0u);
  SellButton->Owner().SetActive(price.value_or(0) > 0);
  ItemPriceLabel->SetText(fmt::format("+{}", price.value_or(0)));
}

// The panel is not deactivated, only made transparent and closed to input, so its contents can
// still be changed meanwhile.
void ItemInfoUiView::SetVisible(bool isVisible) {
  CanvasGroup->Alpha = isVisible ? 1 : 0;
  CanvasGroup->IsInteractable = isVisible;
}

}  // namespace minigames::merge
