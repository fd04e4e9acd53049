#pragma once

#include "engine/math/Color.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Button;
class CanvasGroup;
class Graphic;
class Image;
class Text;
}  // namespace engine

namespace minigames::merge {

class FilledTimerUiView;
class GeneratorEnergyWidget;
struct ItemCooldownData;
struct ItemMeta;

// The panel below the board. It tells about the selected item; without one it has a hint.
class ItemInfoUiView final : public core::UiComponent {
 public:
  Ref<SceneObject> ItemView, HintView;
  Ref<engine::CanvasGroup> CanvasGroup;
  // Has the colour of the item's chain, or this one while there is a hint.
  Ref<Graphic> BackgroundGradient;
  Color HintColor;
  Ref<Image> ItemImage;
  Ref<Text> ItemNameLabel, ItemDescriptionLabel, ItemLevelLabel, ItemPriceLabel, GeneratorRechargingLabel, HintLabel;
  Ref<SceneObject> LastInSequenceImage;
  Ref<GeneratorEnergyWidget> EnergyWidget;
  Ref<FilledTimerUiView> CooldownTimer;
  Ref<Button> InfoButton, RemoveButton, SellButton;

  void Fields(engine::Fields& f) override;

  void SetupItem(const ItemMeta& item, bool isBoxed);
  // The usual one without a key.
  void SetupHint(std::string_view localizationKey = "");

  // In place of the description.
  void ShowTimer(const ItemCooldownData& wait, std::function<DateTime()> getCurrentUtcTime);
  void HideTimer();

  // What one gets for the item: nothing at all for what can't be got rid of.
  void SetPrice(std::optional<uint32_t> price);

  void SetVisible(bool isVisible);
};

}  // namespace minigames::merge
