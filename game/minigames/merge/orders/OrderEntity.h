#pragma once

#include "engine/streams/Subject.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/merge/metas/MetaPack.h"
#include "game/minigames/merge/orders/OrderState.h"

namespace minigames::merge {

enum class OrderProcessState {
  // Something is still to be delivered.
  Processing,
  // Something is still to be claimed.
  Rewarding,
  Ending
};

// One customer's order: what they want, what they give for it, and how far that has come.
class OrderEntity final : public BaseDisposable {
 public:
  struct Line {
    Ref<const ItemMeta> Item;
    // Delivered, or claimed if it is a reward.
    bool IsDone = false;
  };

  // The order's own meta may be missing; items that the metas don't know are left out.
  OrderEntity(OrderState state, Ref<const OrderMeta> meta, const MetaPack& metas);

  int Id() const { return _state.Id; }
  const OrderState& Saved() const { return _state; }
  const Ref<const OrderMeta>& Meta() const { return _meta; }

  OrderProcessState State() const;
  const std::vector<Line>& Items() const { return _items; }
  const std::vector<Line>& Rewards() const { return _rewards; }

  // These answer false for a line that is done already.
  bool TryGiveItem(int line) { return TryFinish(_items, line); }
  bool TryClaimReward(int line) { return TryFinish(_rewards, line); }
  // As if all of it had been delivered and claimed. Only tools do that.
  void Complete();
  // After any change.
  Observable<> Updated() const { return _updated; }

 private:
  static std::vector<Line> LinesOf(const std::vector<OrderItemState>& items, const MetaPack& metas);
  bool TryFinish(std::vector<Line>& lines, int line);

  OrderState _state;
  Ref<const OrderMeta> _meta;
  std::vector<Line> _items, _rewards;
  Subject<> _updated{this};
};

}  // namespace minigames::merge
