#pragma once

#include "game/minigames/merge/actions/GameAction.h"

namespace minigames::merge {

// Makes the next item of a chain out of two alike. Merging onto a locked one also uncovers what is hidden beside it.
class CombineItemsGameActionLogic final : public GameAction {
 public:
  using GameAction::GameAction;

  // Answers with the new item, which takes the place of `to`.
  Ref<ItemEntity> Execute(Ref<ItemEntity> from, Ref<ItemEntity> to);

 private:
  void RevealNeighbours(IntVec2 coord) const;
};

}  // namespace minigames::merge
