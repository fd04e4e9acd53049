#pragma once

#include "game/minigames/merge/rules/GameRules.h"

namespace minigames::merge {

class InventoryUiView;

// Shows what waits in the inventory, and lets the player take it out. A reward is seen there once it has flown there.
class InventoryDisplayLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<InventoryUiView> View;
    Ref<GameRules> Rules;
  };

  explicit InventoryDisplayLogic(Ctx ctx);

 private:
  Ref<ItemPicture> NextIcon() const;
  Task<> ShowAfter(Ref<RewardFlight> flight);
  void Show() const;

  Ctx _ctx;
  const GameParts& _game;
  // What has just left its order, and is about to be put into the inventory.
  WeakRef<RewardFlight> _incoming;
};

}  // namespace minigames::merge
