/*
 * Adds order cards to a scrollable row and eases that row back to its start.
 */
#include "game/minigames/merge/orders/cards/OrdersUiView.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/Instantiate.h"
#include "engine/tweens/Tweens.h"

namespace minigames::merge {

COMPONENT(OrdersUiView)

void OrdersUiView::Fields(engine::Fields& f) {
  f("LayoutGroup", LayoutGroup);
  f("ScrollView", ScrollView);
  f("OrderTemplate", OrderTemplate);
  f("TimeToScrollViewBack", TimeToScrollViewBack);
}

Ref<OrderUiView> OrdersUiView::AddOrder() const {
  auto order = Instantiate(OrderTemplate, &LayoutGroup->GetTransform());
  // At zero scale the card can't be seen until a caller scales it up.
  order->GetTransform().SetLocalScale(Vec3(0));
  return order;
}

void OrdersUiView::ScrollBack() {
  Cancel(_scrolling);
  ScrollView->StopMovement();
  auto scroll = [this](float position) { ScrollView->SetNormalizedPosition(position, AxisX); };
  // Starts wherever the row stands now; the earlier tween is cancelled first, or both would set
  // the position.
  _scrolling = Tween::FromTo(this, ScrollView->NormalizedPosition(AxisX), 0, TimeToScrollViewBack, scroll);
  _scrolling->SetEase(Ease::OutCubic);
}

}  // namespace minigames::merge
