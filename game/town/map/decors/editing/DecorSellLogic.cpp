/*
 * Sells a decor in steps that must keep their order. The request runs under IsAwaitConfirm, which
 * also turns further sales away; once it has succeeded, the unit is removed, its district
 * refreshed and the sale announced. A failed request leaves the map as it was.
 */
#include "game/town/map/decors/editing/DecorSellLogic.h"

#include "game/town/map/purchasing/PurchaseFlow.h"

namespace town::map {

DecorSellLogic::DecorSellLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.SellMapItem.Subscribe([this](const Ref<data::MapItem>& item) {
    // A second tap on the button would sell what is gone by then.
    if (auto decor = item.As<data::ImmovableMapItem>(); decor && !_ctx.IsAwaitConfirm->Value()) SellDecor(decor);
  }));
}

Task<> DecorSellLogic::SellDecor(Ref<data::ImmovableMapItem> decor) {
  if (!_ctx.DecorUnits->Contains(decor->Id)) {
    Log::Error("There is no decor with id {} to sell", decor->Id);
    co_return;
  }
  auto districtId = decor->DistrictId;
  std::function request = [this, id = decor->Id] { return TryInvoke(_ctx.RequestSell, id); };
  bool isSold = co_await AwaitConfirmation(_ctx.IsAwaitConfirm, std::move(request));
  // This may have been disposed during the wait, so the context isn't touched before the check.
  if (IsDisposed() || !isSold) co_return;

  _ctx.DecorUnits->Remove(decor->Id);
  if (districtId) TryInvoke(_ctx.RefreshDistrict, *districtId);
  _ctx.MapItemSold->Execute();
}

}  // namespace town::map
