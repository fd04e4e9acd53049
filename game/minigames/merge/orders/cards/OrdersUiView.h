#pragma once

#include "engine/canvas/ScrollRect.h"
#include "game/minigames/merge/orders/cards/CustomLayoutHorizontalGroup.h"
#include "game/minigames/merge/orders/cards/OrderUiView.h"

namespace minigames::merge {

// The row of orders above the board.
class OrdersUiView final : public core::UiComponent {
 public:
  Ref<CustomLayoutHorizontalGroup> LayoutGroup;
  Ref<ScrollRect> ScrollView;
  Ref<OrderUiView> OrderTemplate;
  float TimeToScrollViewBack = 0.6f;

  void Fields(engine::Fields& f) override;

  // Not to be seen before it is inserted into the row.
  Ref<OrderUiView> AddOrder() const;
  void ScrollBack();

 private:
  Ref<Tween> _scrolling;
};

}  // namespace minigames::merge
