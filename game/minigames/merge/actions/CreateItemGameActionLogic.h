#pragma once

#include "game/minigames/merge/actions/GameAction.h"

namespace minigames::merge {

class CreateItemGameActionLogic final : public GameAction {
 public:
  using GameAction::GameAction;

  // These answer with nothing, and put nothing anywhere, when there is no room or no such item.
  Ref<ItemEntity> CreateNewOnBoard(const Ref<const ItemMeta>& meta, IntVec2 coord, const ItemSource& source = {});
  // As it was saved.
  Ref<ItemEntity> CreateExistingOnBoard(const ItemState& state, IntVec2 coord);

 private:
  Ref<ItemEntity> Place(const Ref<const ItemMeta>& meta, const ItemState& state, IntVec2 coord,
                        const ItemSource& source);
  void RemoveUsedUp(int itemId) const;
};

}  // namespace minigames::merge
