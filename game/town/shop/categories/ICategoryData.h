#pragma once

#include "engine/streams/Observable.h"
#include "engine/tasks/Task.h"
#include "game/town/shop/ShopEvents.h"
#include "game/town/shop/cards/CardData.h"

namespace town::shop {

// All cards of each category, as they were fetched last.
class ICategoryData {
 public:
  virtual ~ICategoryData() = default;

  // Tells after its cards were replaced.
  virtual Observable<ShopCategory> CategoryUpdated() const = 0;
  // Blank ones until a fetch has succeeded. Not to be kept across a wait.
  virtual const std::vector<CardData>& GetCategoryCurrData(ShopCategory category) const = 0;
  virtual bool IsCategoryDirty(ShopCategory category) const = 0;
  // Fetches it if it is dirty. It still is afterwards only if that has failed.
  virtual Task<> RefreshCategory(ShopCategory category) = 0;
};

}  // namespace town::shop
