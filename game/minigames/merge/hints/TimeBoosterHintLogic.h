#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/merge/config/RootConfigPack.h"
#include "game/minigames/merge/rules/Board.h"
#include "game/minigames/merge/rules/GameChannels.h"

namespace minigames::merge {

// Shows what the time booster in the player's hand is good for, and draws it into the nearest of these.
class TimeBoosterHintLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<merge::Board> Board;
    Ref<GameChannels> Channels;
    BoosterAttractConfig Config;
    float MinItemsIntersection = 0.2f;
  };

  explicit TimeBoosterHintLogic(Ctx ctx);

  // What a booster flies into that is dropped there: the target, if the booster is put back on its own cell, or if that
  // lies close to it anyway.
  Ref<ItemEntity> GetBoosterAttractTarget(Vec2 place, const Ref<ItemEntity>& dropped) const;

 private:
  void HandleDragDataChanged(const std::optional<GridItemDragData>& drag);
  std::vector<int> FindWaitingItems() const;
  std::optional<int> FindNearest(const std::vector<int>& itemIds, Vec2 place) const;

  Ctx _ctx;
  double _shownAt = 0;
};

}  // namespace minigames::merge
