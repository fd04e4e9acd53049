#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"
#include "game/core/view/UiComponent.h"

namespace minigames::merge {

class ItemPicture;

// One of the things that a customer wants.
class OrderItemUiView final : public core::UiComponent {
 public:
  Ref<Image> Icon;
  // It is on the board, or has been given already.
  Ref<SceneObject> AvailableMark;
  // Tells more of it.
  Ref<Button> Button;

  void Fields(engine::Fields& f) override;
};

// Something that they give for it.
class OrderRewardUiView final : public core::UiComponent {
 public:
  Ref<Image> Icon;
  Ref<Text> Amount;

  void Fields(engine::Fields& f) override;
};

// A customer's order, in a bubble over their head. When it can be filled, all of it is a button.
class OrderUiView final : public core::UiComponent {
 public:
  struct Reward {
    Ref<ItemPicture> Picture;
    int Amount = 0;
    Color AmountColor;
  };

  Ref<Transform> ItemsMountPoint, RewardsMountPoint;
  Ref<OrderItemUiView> ItemTemplate;
  Ref<OrderRewardUiView> RewardTemplate;
  Ref<Button> Button;
  // How it looks when it can be filled, and the mark that then asks to be pressed.
  Ref<Image> ReadyBack, ReadyMarker;
  // Of the amounts on it.
  Color ReadyAmountColor;
  float HideButtonDuration = 0.25f;
  // For designers: completes the order as it is, whose name it shows.
  Ref<engine::Button> EmulationButton;
  Ref<Text> EmulationText;

  void Fields(engine::Fields& f) override;

  Ref<OrderItemUiView> AddItem(const Ref<ItemPicture>& picture);
  Ref<OrderRewardUiView> AddReward(const Reward& reward);

  void SetItemAvailable(int index, bool isAvailable);
  // The middle of its picture, in pixels of the screen.
  Vec2 PlaceOfItem(int index) const;
  void SetReady(bool isReady);
  // Without a name it isn't there.
  void ShowEmulationInfo(const std::string& orderName);
  // The mark has been pressed.
  void HideReadyButton();

 private:
  std::vector<Ref<OrderItemUiView>> _items;
  std::vector<std::pair<Ref<Text>, Color>> _amounts;
  bool _isReady = false;
};

}  // namespace minigames::merge
