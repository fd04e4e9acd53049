/*
 * Takes purchases of one kind from request to approval. `Begin` downloads the model and either
 * starts an edit or goes straight to `Confirm`, which asks the backend for the item in `_current`.
 */
#include "game/town/map/purchasing/PurchaseFlow.h"

#include "game/core/invoke/TryInvoke.h"

namespace town::map {

PurchaseFlow::PurchaseFlow(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.Services.PurchaseMapItem.Subscribe([this](const PurchaseConfig& purchase) {
    if (purchase.Meta && purchase.Meta->Type == _ctx.Type) Begin(purchase);
  }));
}

// Taken by value, as the subscriber's reference may be gone once the coroutine has waited.
Task<> PurchaseFlow::Begin(PurchaseConfig purchase) {
  if (IsRefused(purchase)) co_return;
  bool isLoaded = co_await TryInvoke(_ctx.Services.DownloadAsset, purchase);
  if (IsDisposed() || (purchase.IsWanted && !purchase.IsWanted())) co_return;
  if (!isLoaded) co_return TryInvoke(_ctx.Services.TellFailure);
  // Asked again because another purchase may have made the map busy during the download.
  if (IsRefused(purchase)) co_return;

  _current = purchase;
  if (_ctx.StartEditing) {
    TryInvoke(_ctx.StartEditing, purchase);
  } else {
    co_await Confirm();
  }
}

bool PurchaseFlow::IsRefused(const PurchaseConfig& purchase) const {
  bool isBusy = _ctx.Services.IsAwaitConfirm->Value() || TryInvoke(_ctx.Services.IsEditing);
  if (isBusy) Log::Warning("The shop item {} is not bought: the map is busy with another item", purchase.ShopItemId);
  return isBusy;
}

Task<> PurchaseFlow::Confirm() {
  if (_ctx.Services.IsAwaitConfirm->Value()) co_return;
  std::function request = [this, shopItemId = _current.ShopItemId] { return Request(shopItemId); };
  auto item = co_await AwaitConfirmation(_ctx.Services.IsAwaitConfirm, std::move(request));
  if (IsDisposed() || !item) co_return;

  // Taken only after success: a retry after a failure still has the callback, and a repeated
  // confirmation doesn't run it twice.
  auto onConfirmed = std::exchange(_current.OnPurchaseConfirmed, nullptr);
  bool isLate = _ctx.ApprovedLate && _current.IsWanted && !_current.IsWanted();
  TryInvoke(isLate ? _ctx.ApprovedLate : _ctx.Approved, item);
  TryInvoke(onConfirmed);
}

Task<Ref<data::MapItem>> PurchaseFlow::Request(int64_t shopItemId) {
  auto item = co_await TryInvoke(_ctx.Request, shopItemId);
  if (item && item->Type != _ctx.Type) {
    // `AwaitConfirmation` catches and logs this, so `Confirm` gets no item and approves nothing.
    throw InvalidCast(fmt::format("A {} was bought, and a {} came", NameOf(_ctx.Type), NameOf(item->Type)));
  }
  co_return item;
}

}  // namespace town::map
