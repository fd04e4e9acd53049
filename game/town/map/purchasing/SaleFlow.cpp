/*
 * Sells an item of the flow's own kind: it checks that the item is on the map, asks the backend,
 * and then either removes it or reports the obstacle. IsAwaitConfirm goes to AwaitConfirmation and
 * also bars a new sale while it is raised.
 */
#include "game/town/map/purchasing/SaleFlow.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/town/map/purchasing/PurchaseFlow.h"

namespace town::map {

SaleFlow::SaleFlow(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.SellMapItem.Subscribe([this](const Ref<data::MapItem>& item) {
    // A second tap on the button would sell what is gone by then.
    if (item && item->Type == _ctx.Type && !_ctx.IsAwaitConfirm->Value()) Sell(item);
  }));
}

Task<> SaleFlow::Sell(Ref<data::MapItem> item) {
  if (!TryInvoke(_ctx.Contains, item->Id)) {
    TryInvoke(_ctx.Failed, item->Id, Obstacle::NotOnTheMap);
    co_return;
  }
  std::function request = [this, id = item->Id] { return TryInvoke(_ctx.Request, id); };
  bool isSold = co_await AwaitConfirmation(_ctx.IsAwaitConfirm, std::move(request));
  // The flow may have been disposed during the wait, and then it must not touch the map or tell
  // anybody.
  if (IsDisposed()) co_return;

  if (isSold) {
    // Removed first, so that whoever hears of the sale finds the map without the item.
    TryInvoke(_ctx.Remove, item);
    _ctx.MapItemSold->Execute();
  } else {
    TryInvoke(_ctx.Failed, item->Id, Obstacle::Refused);
  }
}

}  // namespace town::map
