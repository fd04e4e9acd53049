#include "game/minigames/merge/actions/ClaimOrderGameActionLogic.h"

#include "game/minigames/merge/actions/GiveItemToOrderGameActionLogic.h"

namespace minigames::merge {

namespace {

// True for as long as it is there, whichever way that ends.
class Meanwhile {
 public:
  explicit Meanwhile(bool& flag) : _flag(flag) { _flag = true; }
  Meanwhile(const Meanwhile&) = delete;
  ~Meanwhile() { _flag = false; }

 private:
  bool& _flag;
};

}  // namespace

Task<bool> ClaimOrderGameActionLogic::Execute(Ref<OrderEntity> order) {
  if (!_channels.CanClaim->Value() || _isProcessing) co_return false;
  Meanwhile processing(_isProcessing);
  bool isGiven = co_await _giving->Execute(order);
  if (!isGiven || IsDisposed() || order->State() != OrderProcessState::Rewarding) co_return false;

  std::vector<Task<>> rewards;
  for (int line = 0; line < int(order->Rewards().size()); ++line) {
    if (order->TryClaimReward(line)) rewards.push_back(Obtain(order, line));
  }
  for (auto& reward : rewards) co_await reward;
  _game.Combo->BreakCombo();
  co_return !rewards.empty();
}

Task<> ClaimOrderGameActionLogic::Obtain(Ref<OrderEntity> order, int line) {
  auto reward = order->Rewards().at(size_t(line)).Item;
  auto flight = New<RewardFlight>(order, line);
  _channels.RewardObtained->ExecuteEach(flight);
  // What goes into the inventory can be taken out at once, coins and energy count when they are there.
  if (reward->Board) _game.Inventory->Put(reward);
  co_await flight->Arrive();
  if (IsDisposed() || !reward->SpecialItem) co_return;

  int amount = std::max(0, reward->SpecialItem->Amount);
  if (reward->SpecialItem->Type == LootNetworkType::ENERGY) {
    _game.Energy->Gain(uint32_t(amount));
  } else {
    _game.Currency->ChangeCurrency(amount);
  }
}

}  // namespace minigames::merge
