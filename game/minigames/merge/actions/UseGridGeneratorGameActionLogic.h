#pragma once

#include "game/minigames/merge/actions/GameAction.h"

namespace minigames::merge {

class UseGridGeneratorGameActionLogic final : public GameAction {
 public:
  using GameAction::GameAction;

  void Execute(Ref<ItemEntity> item);

 private:
  // Answers with the kind of the new item.
  Ref<const ItemMeta> TryUseGenerator(const ItemEntity& item);
};

}  // namespace minigames::merge
