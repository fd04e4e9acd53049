/*
 * Turns each confirmed purchase into one of two ways back: a category to open, or the dashboard at
 * its old scroll position. A new purchase replaces what the last one left, and a reset clears
 * both.
 */
#pragma once

#include "game/town/shop/ShopSignals.h"

namespace town::shop {

// Remembers where the player was when they last bought something, so that the shop opens there again.
class ShopPurchaseStateSaveLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Observable<ShopItemPurchaseEvent> OnPurchaseConfirmed;
    Observable<> ResetSavedPurchase;
  };

  explicit ShopPurchaseStateSaveLogic(const Ctx& ctx) {
    AddTo(this, ctx.OnPurchaseConfirmed.Subscribe([this](const ShopItemPurchaseEvent& purchase) { Save(purchase); }));
    AddTo(this, ctx.ResetSavedPurchase.Subscribe([this] {
      _category = ShopCategory::None;
      _keepsDashboard = false;
    }));
  }

  ShopCategory CategoryToOpenAfterPurchase() const { return _category; }
  bool KeepDashboardScrollPosition() const { return _keepsDashboard; }

 private:
  void Save(const ShopItemPurchaseEvent& purchase) {
    // Profit bought from its category gives Profit and false, from the dashboard None and true.
    // The payment sheet counts like a category, and a purchase without a category then gives None.
    _keepsDashboard = purchase.OpenedFrom != ShopNavigationSource::ShopCategory &&
                      purchase.OpenedFrom != ShopNavigationSource::GlintraPointsPayment;
    _category = _keepsDashboard ? ShopCategory::None : purchase.Category.value_or(ShopCategory::None);
  }

  ShopCategory _category = ShopCategory::None;
  bool _keepsDashboard = false;
};

}  // namespace town::shop
