#pragma once

#include "game/minigames/merge/actions/GameAction.h"

namespace minigames::merge {

class ActivateItemGameActionLogic;
class BoostItemGameActionLogic;
class ClaimOrderGameActionLogic;
class CombineItemsGameActionLogic;
class EnergyItemGameActionLogic;
class EncounteredItemsTrackLogic;
class MoveItemGameActionLogic;
class OrdersEntity;
class SellItemGameActionLogic;
class SwapItemsGameActionLogic;
class TakeFromInventoryGameActionLogic;
class UseGridGeneratorGameActionLogic;

// The whole game without its picture: the saved board with all that can be done on it. What shows it, and what lets the
// player at it, is built on top.
class GameRules final : public BaseDisposable {
 public:
  struct Ctx {
    GameServices Services;
    IntVec2 BoardSize;
    UserNetworkState UserNetworkState;
  };

  explicit GameRules(Ctx ctx);

  const GameParts& Parts() const { return _parts; }

  // What the player can do.
  Ref<MoveItemGameActionLogic> Move;
  Ref<SwapItemsGameActionLogic> Swap;
  Ref<CombineItemsGameActionLogic> Combine;
  Ref<UseGridGeneratorGameActionLogic> UseGenerator;
  Ref<BoostItemGameActionLogic> Boost;
  Ref<EnergyItemGameActionLogic> ConsumeEnergy;
  Ref<ActivateItemGameActionLogic> Activate;
  Ref<SellItemGameActionLogic> Sell;
  Ref<TakeFromInventoryGameActionLogic> TakeFromInventory;
  Ref<ClaimOrderGameActionLogic> ClaimOrder;

  Ref<EncounteredItemsTrackLogic> EncounteredItems;
  Ref<OrdersEntity> Orders;

 private:
  void MakeParts(const Ctx& ctx);
  void FillBoard(const BoardNetworkState& board);
  void MakeActions();

  template <class Part, class... Args>
  Ref<Part> Make(Args&&... args) {
    return AddTo(this, New<Part>(_parts, std::forward<Args>(args)...));
  }

  GameParts _parts;
};

}  // namespace minigames::merge
