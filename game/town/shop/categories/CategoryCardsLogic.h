#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/town/shop/categories/ICategoryData.h"
#include "game/town/shop/filters/MetaFilterSort.h"

namespace town::shop {

// The cards of a category as the player has chosen to see them. A list that was worked out stays until the category
// has been fetched anew, so the grid and the carousel agree on it.
class CategoryCardsLogic final : public BaseDisposable {
 public:
  struct Choice {
    ShopCategory Category = ShopCategory::None;
    CardPartner Partner = CardPartner::None;
    MetaFilterSort FilterSort;
    // Only what is placed, or only what isn't.
    std::optional<bool> Obtained;

    auto operator<=>(const Choice&) const = default;
  };

  explicit CategoryCardsLogic(Ref<ICategoryData> data);

  // Not to be kept.
  const std::vector<CardData>& GetCardsData(const Choice& choice);

 private:
  Ref<ICategoryData> _data;
  std::map<Choice, std::vector<CardData>> _cache;
};

}  // namespace town::shop
