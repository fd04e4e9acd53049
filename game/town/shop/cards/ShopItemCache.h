#pragma once

#include "game/town/shop/cards/CardData.h"

namespace town::shop {

class IReadOnlyShopItemCache {
 public:
  virtual ~IReadOnlyShopItemCache() = default;

  // Throws for an item that isn't there.
  virtual ShopCurrency IdToCurrency(int64_t id) const = 0;
  virtual std::optional<CardData> GetCardData(int64_t id) const = 0;
};

class IShopItemCache : public IReadOnlyShopItemCache {
 public:
  virtual void UpdateItem(const CardData& card) = 0;
};

// The latest card of every item that anybody in the town has fetched.
class ShopItemCacheLogic final : public Object, public IShopItemCache {
 public:
  ShopCurrency IdToCurrency(int64_t id) const override { return _idToCard.at(id).Currency; }
  void UpdateItem(const CardData& card) override { _idToCard.insert_or_assign(card.Id, card); }

  std::optional<CardData> GetCardData(int64_t id) const override {
    auto found = _idToCard.find(id);
    return found == _idToCard.end() ? std::nullopt : std::optional(found->second);
  }

 private:
  std::unordered_map<int64_t, CardData> _idToCard;
};

}  // namespace town::shop
