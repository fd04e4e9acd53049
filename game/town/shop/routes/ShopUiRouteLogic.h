/*
 * Declares the logic that stands between the shop's signals and the router, with what it is given
 * and the one flag it keeps itself.
 */
#pragma once

#include "game/town/shop/routes/ShopPurchaseStateSaveLogic.h"
#include "game/town/ui/IUiCommon.h"

namespace town::shop {

class DetailEntity;

// Turns the wishes for one of the shop's screens into states of the router.
class ShopUiRouteLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Observable<> OpenShop;
    Observable<int64_t, ShopNavigationSource, bool> OpenCard;
    Ref<ShopSignals> Signals;
    Ref<IUiCommon> UiCommon;
    Ref<Command<bool>> SetInputLocked;
    Ref<ShopPurchaseStateSaveLogic> SavedPurchase;
    // This and the setup of the payment run before their screen is routed.
    std::function<void(ShopCategory, bool isSingle)> SetupCategoriesScreen;
    std::function<void(const ShopItemPurchaseEvent&)> SetupGlintraPointsPayment;
    Ref<DetailEntity> Detail;
  };

  explicit ShopUiRouteLogic(Ctx ctx);

 private:
  void OpenShop();
  void OpenCategories(const ShopCategoryOpenEvent& opening, bool isInsideShop);
  void OpenCards(const ShopCardOpenEvent& opening);
  void OpenCard(int64_t id, ShopNavigationSource from, bool withCommonWidgets);
  void RouteToCards(RouteState state);
  // Takes the id by value, as it goes on after its caller has returned.
  Task<> SwapCard(int64_t id, ShopNavigationSource from);
  void OpenGlintraPointsPayment(const ShopItemPurchaseEvent& purchase);

  Ctx _ctx;
  // True from the start of a state with ShopCards until another starts without it. It decides
  // whether cards are set up or swapped.
  bool _isDetailRouted = false;
};

}  // namespace town::shop
