#pragma once

#include "game/minigames/merge/config/SceneConfig.h"
#include "game/minigames/merge/orders/OrderEntity.h"
#include "game/minigames/merge/orders/cards/OrdersUiView.h"
#include "game/minigames/merge/rules/GameRules.h"

namespace minigames::merge {

class CustomersLogic;

// Shows the orders: a card for each, with those that can be filled first, and a customer below it. A card is told apart
// from its order, as it stays for a moment when that is complete.
class OrdersDisplayLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<merge::SceneConfig> SceneConfig;
    Ref<GameRules> Rules;
  };

  explicit OrdersDisplayLogic(Ctx ctx);
  ~OrdersDisplayLogic() override;

  // Lets a designer complete orders on their cards, and has all go quickly.
  void SetEmulationEnabled(bool isEnabled);

  // Where something flies in the world that is given to a customer; nothing when their card is gone.
  std::optional<Vec3> PlaceOf(IntoOrder line) const;

 private:
  struct Card {
    Ref<OrderEntity> Order;
    Ref<OrderUiView> View;
    // For each line of the rewards its picture; those of a kind share one.
    std::vector<Ref<RectTransform>> Rewards;
    // How much of what is wanted is there, from 0 to 1.
    float Readiness = 0;
    bool IsClaimed = false;
    // The customer has come.
    bool IsInRow = false;

    bool IsPoolOrder() const { return Order->Meta() && Order->Meta()->Pool; }
    // Until it has left the row.
    bool IsActive() const { return !Order->IsDisposed(); }
    Ref<RectTransform> Rect() const { return &View->GetRect(); }
  };
  using CardRef = std::shared_ptr<Card>;

  CardRef MakeCard(const Ref<OrderEntity>& order);
  void AddItems(const CardRef& card);
  void AddRewards(Card& card);
  Task<> ShowFirstCards();
  Task<> ShowNewCard(Ref<OrderEntity> order);
  Task<> ShowLeaving(Ref<OrderEntity> order);

  void FollowBoard();
  Task<> UpdateAndSort();
  void UpdateCards();
  bool IsThere(const OrderEntity::Line& line) const;
  // Ends when the row is as it should be, also where others have begun it.
  Task<> Sort();
  Task<> SortUntilRight();
  std::vector<CardRef> Sorted() const;
  // Those that are in the row already, in the order that they should have.
  std::vector<Ref<RectTransform>> SortedRow() const;
  CardRef Find(int orderId) const;

  Task<> Claim(CardRef card);

  Ctx _ctx;
  const GameParts _game;
  // Kept alive by `_game`.
  GameChannels& _channels;
  Ref<OrdersUiView> _view;
  Ref<CustomersLogic> _customers;
  std::vector<CardRef> _cards;
  // Where the last customer stood who has left: the next one takes their place, and others stand behind all.
  static constexpr size_t AtTheEnd = std::numeric_limits<size_t>::max();
  size_t _freeSlot = AtTheEnd;
  // The order whose card was the first when they were sorted last.
  int _firstId = 0;
  bool _isEmulation = false;
  bool _isUpdatePending = false, _mustSort = false;
  Task<> _sorting = Task<>::Done();
};

}  // namespace minigames::merge
