/*
 * Sends the decor under edit to the backend when the player confirms, and hands the approved item
 * to the editor's Apply. A purchase goes through PurchaseFlow, which is given its steps as
 * lambdas, and a move through MoveDecor. Both get their decor from PlacedDecor, so without a place
 * no request is sent.
 */
#include "game/town/map/decors/editing/DecorConfirmLogic.h"

namespace town::map {

DecorConfirmLogic::DecorConfirmLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  auto purchases = AddTo(
      this, New<PurchaseFlow>({
                .Type = data::MapItemType::IMMOVABLE,
                .Services = _ctx.Purchasing,
                .StartEditing =
                    [this](const PurchaseConfig& purchase) {
                      _ctx.Editing->StartPurchase({data::AsDecor(purchase.Meta), purchase.DistrictProgress});
                    },
                .Request = [this](int64_t shopItemId) { return RequestPurchase(shopItemId); },
                .Approved = [this](const Ref<data::MapItem>& item) { _ctx.Editing->Apply(data::AsDecor(item), true); },
            }));
  AddTo(this, _ctx.ConfirmPurchasing.Subscribe([purchases] { purchases->Confirm(); }));
  AddTo(this, _ctx.ConfirmMoving.Subscribe([this] { MoveDecor(); }));
}

Task<> DecorConfirmLogic::MoveDecor() {
  std::function request = [this] { return RequestMove(); };
  auto moved = co_await AwaitConfirmation(_ctx.Purchasing.IsAwaitConfirm, std::move(request));
  // The object may have been disposed during the wait, and then the editor is left alone. An empty
  // result, as RequestMove gives for a decor without a place, skips Apply, so the edit stays open
  // for another try.
  if (!IsDisposed() && moved) _ctx.Editing->Apply(moved, false);
}

Task<Ref<data::MapItem>> DecorConfirmLogic::RequestPurchase(int64_t shopItemId) {
  auto decor = PlacedDecor();
  if (!decor) co_return nullptr;
  co_return co_await TryInvoke(_ctx.Requests.Purchase, shopItemId, decor);
}

Task<Ref<data::ImmovableMapItem>> DecorConfirmLogic::RequestMove() {
  auto decor = PlacedDecor();
  if (!decor) co_return nullptr;
  co_return data::AsDecor(co_await TryInvoke(_ctx.Requests.Move, decor));
}

Ref<data::ImmovableMapItem> DecorConfirmLogic::PlacedDecor() const {
  auto unit = _ctx.Editing->EditingUnit();
  if (unit && unit->Place()) return unit->MapItem();
  Log::Warning("Invalid decor districtId or startedCell");
  return nullptr;
}

}  // namespace town::map
