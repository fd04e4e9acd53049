#pragma once

#include "engine/tasks/Task.h"
#include "game/town/shop/cards/ShopItemCache.h"

namespace network {
class INetworkClient;
}

namespace town::map {

// Gets the shop's card of an item: the one that is known, or else a new one from the backend.
class CardDataLogic final : public Object {
 public:
  struct Ctx {
    Ref<network::INetworkClient> NetworkClient;
    Ref<shop::IShopItemCache> ShopItemCache;
  };

  explicit CardDataLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  // Nothing when it can't be had; the log tells why.
  Task<std::optional<shop::CardData>> GetCardDataAsync(int64_t shopItemId);

 private:
  Ctx _ctx;
};

}  // namespace town::map
