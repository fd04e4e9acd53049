/*
 * Builds an order's card out of templates and switches how it looks. AddItem and AddReward fill
 * two lists that the later calls go through: an item's index is its turn in being added, and an
 * amount is kept with its own colour so that it can get it back. SetReady and HideReadyButton both
 * work on the ready mark, and _isReady remembers which look SetReady gave last.
 */
#include "game/minigames/merge/orders/cards/OrderUiView.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Instantiate.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/minigames/merge/metas/ItemPicture.h"
#include "game/minigames/merge/ui/items/ItemPictureView.h"

namespace minigames::merge {

COMPONENT(OrderItemUiView)
COMPONENT(OrderRewardUiView)
COMPONENT(OrderUiView)

void OrderItemUiView::Fields(engine::Fields& f) {
  f("Icon", Icon);
  f("AvailableMark", AvailableMark);
  f("Button", Button);
}

void OrderRewardUiView::Fields(engine::Fields& f) {
  f("Icon", Icon);
  f("Amount", Amount);
}

void OrderUiView::Fields(engine::Fields& f) {
  f("ItemsMountPoint", ItemsMountPoint);
  f("RewardsMountPoint", RewardsMountPoint);
  f("ItemTemplate", ItemTemplate);
  f("RewardTemplate", RewardTemplate);
  f("Button", Button);
  f("ReadyBack", ReadyBack);
  f("ReadyMarker", ReadyMarker);
  f("ReadyAmountColor", ReadyAmountColor);
  f("HideButtonDuration", HideButtonDuration);
  f("EmulationButton", EmulationButton);
  f("EmulationText", EmulationText);
}

Ref<OrderItemUiView> OrderUiView::AddItem(const Ref<ItemPicture>& picture) {
  auto item = Instantiate(ItemTemplate, ItemsMountPoint.Get());
  ShowPicture(item->Icon, picture);
  item->AvailableMark->SetActive(false);
  _items.push_back(item);
  return item;
}

Ref<OrderRewardUiView> OrderUiView::AddReward(const Reward& reward) {
  auto view = Instantiate(RewardTemplate, RewardsMountPoint.Get());
  ShowPicture(view->Icon, reward.Picture);
  view->Amount->SetText(std::to_string(reward.Amount));
  view->Amount->SetColor(reward.AmountColor);
  _amounts.emplace_back(view->Amount, reward.AmountColor);
  return view;
}

void OrderUiView::SetItemAvailable(int index, bool isAvailable) {
  // An index beyond the items added so far makes at() throw.
  _items.at(size_t(index))->AvailableMark->SetActive(isAvailable);
}

Vec2 OrderUiView::PlaceOfItem(int index) const {
  auto& icon = _items.at(size_t(index))->Icon->GetTransform();
  return Vec2(icon.ToWorld(Vec3(RectOf(*_items[size_t(index)]->Icon).GetRect().Center(), 0)));
}

void OrderUiView::SetReady(bool isReady) {
  // Without this, each update of the board would play the punch again. A fresh card counts as not
  // ready, so the template has to look that way from the start.
  if (std::exchange(_isReady, isReady) == isReady) return;
  ReadyBack->Owner().SetActive(isReady);
  ReadyMarker->Owner().SetActive(isReady);
  ReadyMarker->Owner().GetComponent<Animator>()->SetEnabled(true);
  // HideReadyButton may still be shrinking the mark. Its tween has to end before the scale is set,
  // or it would overwrite the 1.
  KillTweens(&ReadyMarker->GetTransform());
  ReadyMarker->GetTransform().SetLocalScale(Vec3(1));
  if (isReady) PunchScale(ItemsMountPoint, Vec3(0.15f), 0.4f, 4);
  for (auto& [amount, color] : _amounts) amount->SetColor(isReady ? ReadyAmountColor : color);
  // Then the whole card is one button.
  for (auto& item : _items) item->Button->SetEnabled(!isReady);
}

void OrderUiView::ShowEmulationInfo(const std::string& orderName) {
  EmulationButton->Owner().SetActive(!orderName.empty());
  EmulationText->SetText(orderName);
}

// _isReady stays as it was, so after this SetReady(true) does nothing until SetReady(false) has
// come first.
void OrderUiView::HideReadyButton() {
  // Its animation sets the scale in each frame.
  ReadyMarker->Owner().GetComponent<Animator>()->SetEnabled(false);
  ScaleTo(ReadyMarker, 0, HideButtonDuration)->SetEase(Ease::InBack);
  for (auto& [amount, color] : _amounts) amount->SetColor(color);
}

}  // namespace minigames::merge
