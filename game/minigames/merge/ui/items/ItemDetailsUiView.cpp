/*
 * Fills the sheet with texts and pictures and switches its sections on and off. SetupCommonInfo
 * resets the sections about origin and products, and then one of the setups for a generator, for a
 * source or for a later level turns on its own. The same view serves one item after another, so
 * whatever an earlier item left has to be set again or hidden. The icons of the chain are kept and
 * reused as well.
 */
#include "game/minigames/merge/ui/items/ItemDetailsUiView.h"

#include "engine/canvas/Image.h"
#include "engine/scene/Instantiate.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localize.h"
#include "game/minigames/merge/metas/ItemMeta.h"
#include "game/minigames/merge/ui/items/GeneratorEnergyWidget.h"
#include "game/minigames/merge/ui/items/InfoItemUiIcon.h"
#include "game/minigames/merge/ui/items/ItemPictureView.h"
#include "game/minigames/merge/ui/items/ItemTexts.h"
#include "game/ui/quor/popup/UiPopupView.h"
#include "game/ui/town-common/GroupShowHideAnimation.h"

namespace minigames::merge {

COMPONENT(ItemDetailsUiView)

void ItemDetailsUiView::Fields(engine::Fields& f) {
  f("PopupView", PopupView);
  f("BackgroundAnimation", BackgroundAnimation);
  f("ItemNameLabel", ItemNameLabel);
  f("ItemLevelLabel", ItemLevelLabel);
  f("BackgroundGradient", BackgroundGradient);
  f("ItemImage", ItemImage);
  f("ItemOwnEnergyWidget", ItemOwnEnergyWidget);
  f("SequenceIconsParent", SequenceIconsParent);
  f("SequenceIconTemplate", SequenceIconTemplate);
  f("GeneratedByObjects", GeneratedByObjects);
  f("GeneratedByDescription", GeneratedByDescription);
  f("GeneratedByIcon", GeneratedByIcon);
  f("ItemGeneratorEnergyWidget", ItemGeneratorEnergyWidget);
  f("BecomesGeneratorObjects", BecomesGeneratorObjects);
  f("GeneratorLevelLabel", GeneratorLevelLabel);
  f("GeneratorObjects", GeneratorObjects);
  f("GeneratorDescription", GeneratorDescription);
  f("GeneratedItemsIcons", GeneratedItemsIcons);
  f("SpecialItemObjects", SpecialItemObjects);
  f("SpecialItemDescription", SpecialItemDescription);
  f("SpecialItemAmount", SpecialItemAmount);
  f("BoosterObjects", BoosterObjects);
  f("BoosterImage", BoosterImage);
  f("GeneratorImages", GeneratorImages);
}

void ItemDetailsUiView::SetupCommonInfo(const ItemMeta& item) {
  ItemNameLabel->SetText(ItemName(item));
  ItemLevelLabel->SetText(core::Localize("{@merge_details_level}").With(ItemLevel(item)));
  if (item.Sequence) BackgroundGradient->SetColor(item.Sequence->VisualColor);
  ShowPicture(ItemImage, item.LargeIconSprite);
  ItemOwnEnergyWidget->Setup(item);
  // The sheet may still show the last item's section, and the setups that follow only switch on
  // their own.
  for (auto& part : {GeneratedByObjects, BecomesGeneratorObjects, GeneratorObjects}) part->SetActive(false);
  SetupAdditionalInfo(item);
}

void ItemDetailsUiView::SetupAdditionalInfo(const ItemMeta& item) {
  // Special items and boosters share this section, while the booster's pictures have one of their
  // own. If an item were both, the text would be that of the special item.
  SpecialItemObjects->SetActive(item.SpecialItem || item.Booster);
  BoosterObjects->SetActive(item.Booster.has_value());
  if (item.SpecialItem) {
    // Whatever is not energy counts as currency. The type becomes part of the key, and doubled
    // braces come out as single ones: energy gives {@merge_energy_details}.
    std::string_view type = item.SpecialItem->Type == LootNetworkType::ENERGY ? "energy" : "currency";
    SpecialItemDescription->SetText(core::Localize(fmt::format("{{@merge_{}_details}}", type)).ToString());
    SpecialItemAmount->SetText(
        core::Localize(fmt::format("{{@merge_{}_format}}", type)).With(item.SpecialItem->Amount));
    SpecialItemAmount->SetColor(item.SpecialItem->RewardColor);
  } else if (item.Booster) {
    SpecialItemDescription->SetText(core::Localize("{@merge_time_booster_details}").ToString());
    SpecialItemAmount->SetText(fmt::format("−{}%", item.Booster->Percentage));
    ShowPicture(BoosterImage, item.SmallIconSprite);
    // Each of these images gets the same picture, that of the generators the booster names.
    for (auto& image : GeneratorImages) ShowPicture(image, item.Booster->UiGeneratorSprite);
  }
}

void ItemDetailsUiView::SetupSequenceItems(const std::vector<ChainItem>& items, const ItemMeta& current,
                                           const ShowInfo& showInfo) {
  // Icons are only added, never destroyed. After a chain of 8, one of 5 still has 8 icons, of
  // which the last 3 are hidden below.
  while (_sequenceIcons.size() < items.size()) {
    _sequenceIcons.push_back(Instantiate(SequenceIconTemplate, SequenceIconsParent.Get()));
  }
  for (size_t i = 0; i < _sequenceIcons.size(); ++i) {
    auto& icon = _sequenceIcons[i];
    // A null item hides a spare icon and empties its click handler.
    icon->Show(i < items.size() ? items[i].first : nullptr, showInfo);
    // Spare icons have no entry to read, so they must be left out here. The index starts from 0
    // and the label from 1.
    if (i < items.size()) icon->ShowInChain(int(i) + 1, items[i].first->Id == current.Id, items[i].second);
  }
}

// The item must have generator data, which is read without a check. One that takes no energy is
// described as containing its things, not as generating them.
void ItemDetailsUiView::SetupGeneratorItem(const ItemMeta& generator, const ShowInfo& showInfo) {
  auto& items = generator.Generator->GeneratedItems;
  GeneratorObjects->SetActive(true);
  bool consumesEnergy = generator.Generator->EnergyConsumption > 0;
  GeneratorDescription->SetText(
      core::Localize(consumesEnergy ? "{@merge_generates_things}" : "{@merge_contains_things}").ToString());
  // The icons are fixed in number: of 10 items with 8 icons, the first 8 are shown and the rest
  // only leave this warning.
  if (items.size() > GeneratedItemsIcons.size()) {
    Log::Warning("Won't display some of generated items. Max displayed items: {}", GeneratedItemsIcons.size());
  }
  for (size_t i = 0; i < GeneratedItemsIcons.size(); ++i) {
    // Icons beyond the end of the list get null, which hides what an earlier generator had there.
    GeneratedItemsIcons[i]->Show(i < items.size() ? items[i].Item.Lock() : nullptr, showInfo);
  }
}

void ItemDetailsUiView::SetupGeneratedByInfo(const ItemMeta& item, const Ref<const ItemMeta>& generator,
                                             const ShowInfo& showInfo) {
  GeneratedByObjects->SetActive(bool(generator));
  GeneratedByIcon->Show(generator, showInfo);
  // The section and its icon are hidden by now, and all that follows reads the generator.
  if (!generator) return;
  ItemGeneratorEnergyWidget->Setup(*generator);
  // Nobody should wait for a chest, or a generator that is yet to come, when they could merge it.
  auto& products = generator->Generator->GeneratedItems;
  bool isGiven = std::ranges::any_of(products, [&](auto& product) { return product.Item->Id == item.Id; });
  // An item of level 3 that the generator gives directly is said to come from merging, one of
  // level 1 from the generator. If the generator only gives lower items of the chain, the plain
  // text stays, whatever the level.
  bool isRatherMerged = isGiven && ItemLevel(item) > 1;
  GeneratedByDescription->SetText(
      core::Localize(isRatherMerged ? "{@merge_details_from_merging}" : "{@merge_details_from}").ToString());
}

// SetupCommonInfo has to run before this, or the section of an earlier item could stay next to
// this one.
void ItemDetailsUiView::SetupBecomesGeneratorInfo(int atLevel) {
  BecomesGeneratorObjects->SetActive(true);
  GeneratorLevelLabel->SetText(core::Localize("{@merge_details_becomes}").With(atLevel));
}

}  // namespace minigames::merge
