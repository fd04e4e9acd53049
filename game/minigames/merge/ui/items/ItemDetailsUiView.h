#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Graphic;
class Image;
class Text;
}  // namespace engine
namespace ui::quor {
class UiPopupView;
}
namespace ui::town {
class GroupShowHideAnimation;
}

namespace minigames::merge {

class GeneratorEnergyWidget;
class InfoItemUiIcon;
struct ItemMeta;

// A sheet that explains one item: what it comes from, what it gives, and all others of its chain. Every picture on it
// leads on to another item.
class ItemDetailsUiView final : public core::UiComponent {
 public:
  using ShowInfo = std::function<void(Ref<const ItemMeta>)>;
  // An item of the chain, and whether the player has ever met it.
  using ChainItem = std::pair<Ref<const ItemMeta>, bool>;

  Ref<ui::quor::UiPopupView> PopupView;
  // The veil behind the sheet. It stays while one item gives way to the next.
  Ref<ui::town::GroupShowHideAnimation> BackgroundAnimation;
  Ref<Text> ItemNameLabel, ItemLevelLabel;
  Ref<Graphic> BackgroundGradient;
  Ref<Image> ItemImage;
  Ref<GeneratorEnergyWidget> ItemOwnEnergyWidget;

  Ref<RectTransform> SequenceIconsParent;
  Ref<InfoItemUiIcon> SequenceIconTemplate;

  // What gives this item.
  Ref<SceneObject> GeneratedByObjects;
  Ref<Text> GeneratedByDescription;
  Ref<InfoItemUiIcon> GeneratedByIcon;
  Ref<GeneratorEnergyWidget> ItemGeneratorEnergyWidget;
  // The level from which on its chain gives things itself.
  Ref<SceneObject> BecomesGeneratorObjects;
  Ref<Text> GeneratorLevelLabel;
  // What this item gives. There is never room for more.
  Ref<SceneObject> GeneratorObjects;
  Ref<Text> GeneratorDescription;
  std::vector<Ref<InfoItemUiIcon>> GeneratedItemsIcons;
  // What it is worth by itself: energy, or time.
  Ref<SceneObject> SpecialItemObjects;
  Ref<Text> SpecialItemDescription, SpecialItemAmount;
  // A time booster, and what it is for.
  Ref<SceneObject> BoosterObjects;
  Ref<Image> BoosterImage;
  std::vector<Ref<Image>> GeneratorImages;

  void Fields(engine::Fields& f) override;

  void SetupCommonInfo(const ItemMeta& item);
  void SetupSequenceItems(const std::vector<ChainItem>& items, const ItemMeta& current, const ShowInfo& showInfo);

  void SetupGeneratorItem(const ItemMeta& generator, const ShowInfo& showInfo);
  // Nothing for an item that no generator gives.
  void SetupGeneratedByInfo(const ItemMeta& item, const Ref<const ItemMeta>& generator, const ShowInfo& showInfo);
  // Counted from 1.
  void SetupBecomesGeneratorInfo(int atLevel);

 private:
  void SetupAdditionalInfo(const ItemMeta& item);

  std::vector<Ref<InfoItemUiIcon>> _sequenceIcons;
};

}  // namespace minigames::merge
