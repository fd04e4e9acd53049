#pragma once

#include "game/town/shop/ShopSignals.h"

namespace town::shop {

class NavigationCellUiView;

// Leads from a category to its neighbours, round and round. The pinned offers are none of them.
class NavigationLogic final : public BaseDisposable {
 public:
  enum class Way { Previous, Next };

  explicit NavigationLogic(Ref<ShopSignals> signals) : _signals(std::move(signals)) {}

  void SetupCellView(NavigationCellUiView& row);
  // Answers whether there is one that way.
  bool Go(Way way);

 private:
  ShopCategory Neighbour(Way way) const;

  Ref<ShopSignals> _signals;
};

}  // namespace town::shop
