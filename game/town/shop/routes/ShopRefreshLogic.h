#pragma once

#include "engine/streams/Command.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/data/loot/RewardType.h"
#include "game/town/ui/routing/RouteState.h"

namespace town::shop {

// Tells when what the shop has fetched is outdated, and once for all that happens within a quarter of a second.
class ShopRefreshLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Observable<> MapItemPlaced, MapItemRemoved;
    Observable<int64_t> MissionAccomplished;
    Observable<data::RewardType, int, int> UserResourceChanged;
    Observable<RouteStateEvent> UiStateEvent;
    Ref<Command<>> RefreshRequest;
  };

  explicit ShopRefreshLogic(const Ctx& ctx);

 private:
  bool _needToRefresh = false;
};

}  // namespace town::shop
