/*
 * Turns requests to open the dashboard, a category, cards or the payment into states for the
 * router, setting a screen up before its state is routed. States that start tell through
 * _isDetailRouted whether the cards are on the screen; OpenCards and OpenCard read it to choose
 * between a fresh setup and a swap of the item. For a single card that is already routed, SwapCard
 * leaves the router alone and hides, refills and shows the sheet itself.
 */
#include "game/town/shop/routes/ShopUiRouteLogic.h"

#include "engine/tasks/CompletionSource.h"
#include "game/town/input/InputLock.h"
#include "game/town/shop/ShopWidgets.h"
#include "game/town/shop/detail/DetailEntity.h"

namespace town::shop {

ShopUiRouteLogic::ShopUiRouteLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  auto& signals = *_ctx.Signals;
  AddTo(this, _ctx.UiCommon->StateEvent().Subscribe([this](const RouteStateEvent& event) {
    // Other events leave the flag alone, so it follows the state that started last.
    if (event.IsStarted()) _isDetailRouted = event.Contains(UiWidgetIds::ShopCards);
  }));
  AddTo(this, _ctx.OpenShop.Subscribe([this] { OpenShop(); }));
  AddTo(this,
        signals.OpenCategory->Subscribe([this](auto& opening, bool isInside) { OpenCategories(opening, isInside); }));
  AddTo(this,
        _ctx.OpenCard.Subscribe([this](int64_t id, auto from, bool withCommon) { OpenCard(id, from, withCommon); }));
  AddTo(this, signals.OpenCards->Subscribe([this](auto& opening) { OpenCards(opening); }));
  AddTo(this,
        signals.OpenGlintraPointsPayment->Subscribe([this](auto& purchase) { OpenGlintraPointsPayment(purchase); }));
}

void ShopUiRouteLogic::OpenShop() {
  // A saved category comes before the dashboard. It is opened as from outside, so the dashboard is
  // routed beneath it.
  if (auto category = _ctx.SavedPurchase->CategoryToOpenAfterPurchase(); category != ShopCategory::None)
    return OpenCategories({category}, false);
  _ctx.UiCommon->Route(StateWith(UiWidgetIds::ShopDashboard));
  if (!_ctx.SavedPurchase->KeepDashboardScrollPosition()) _ctx.Signals->ResetDashboardScrollPosition->Execute();
}

// Who comes from outside begins at the top, and finds the dashboard on the way back.
void ShopUiRouteLogic::OpenCategories(const ShopCategoryOpenEvent& opening, bool isInsideShop) {
  TryInvoke(_ctx.SetupCategoriesScreen, opening.Category, opening.AsSingle);
  auto grid = StateWith(UiWidgetIds::ShopCategories);
  if (isInsideShop) return _ctx.UiCommon->Route(grid);
  _ctx.Signals->RestoreScrollNavigation->Execute(false);
  _ctx.UiCommon->Route(std::vector{StateWith(UiWidgetIds::ShopDashboard), grid});
}

// The flag is read before the routing, whose start event sets it; read afterwards, it could make a
// first opening look like a swap.
void ShopUiRouteLogic::OpenCards(const ShopCardOpenEvent& opening) {
  // After a payment they are on the screen already, and their state keeps its setup.
  _isDetailRouted ? _ctx.Detail->SwapItem(opening) : _ctx.Detail->SetupCategoryItem(opening);
  RouteToCards(StateWith(UiWidgetIds::ShopCards));
  _ctx.Signals->RestoreScrollNavigation->Execute(opening.SaveCategoryNavigation);
}

void ShopUiRouteLogic::OpenCard(int64_t id, ShopNavigationSource from, bool withCommonWidgets) {
  using namespace UiWidgetIds;
  if (_isDetailRouted) {
    // The item that is already set up stays as it is. Nobody waits for the swap, which goes on
    // after this method has returned.
    if (_ctx.Detail->SetupItemId() != id) SwapCard(id, from);
    return;
  }
  _ctx.Detail->SetupSingleItem(id, from);
  // Without the common widgets the state consists of just these three.
  RouteToCards(withCommonWidgets ? StateWith(ShopCards) : RouteState{{Backplate, Background, ShopCards}});
}

// The way back may lead over other cards to these.
void ShopUiRouteLogic::RouteToCards(RouteState state) {
  // Both callers have given the detail its item before this, so the function belongs to the cards
  // now being opened.
  state.SetUpAgain = std::make_shared<const std::function<void()>>(_ctx.Detail->SetUpAgain());
  _ctx.UiCommon->Route(state);
}

// The route stays as it is, so the sheet is moved from here.
Task<> ShopUiRouteLogic::SwapCard(int64_t id, ShopNavigationSource from) {
  // Held across the wait and let go when the coroutine ends, on the early way out too.
  InputLock lock(_ctx.SetInputLocked);
  engine::CompletionSource<> hidden;
  _ctx.Detail->PlayHide([hidden] { hidden.Complete(); });
  co_await hidden.GetTask();
  // While the sheet was hiding, this logic may have been disposed or another screen routed; the
  // sheet is then left alone.
  if (IsDisposed() || !_isDetailRouted) co_return;
  // The item changes between Disable and Enable, so the sheet comes up with the new one.
  _ctx.Detail->Disable();
  _ctx.Detail->SwapItem({.ItemId = id, .NavigatedFrom = from});
  _ctx.Detail->Enable();
  _ctx.Detail->PlayShow({});
}

void ShopUiRouteLogic::OpenGlintraPointsPayment(const ShopItemPurchaseEvent& purchase) {
  TryInvoke(_ctx.SetupGlintraPointsPayment, purchase);
  _ctx.UiCommon->Route(StateWith(UiWidgetIds::GlintraPointsPayment));
}

}  // namespace town::shop
