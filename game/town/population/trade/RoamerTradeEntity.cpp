/*
 * Joins a purchase flow and a sale flow to the callbacks that put an item on the map and take it
 * off. An approved purchase is spawned, shown by a camera flight under an input lock, and only
 * then rewarded and announced. One approved late is spawned, rewarded and announced at once,
 * without lock or flight.
 */
#include "game/town/population/trade/RoamerTradeEntity.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/town/input/InputLock.h"
#include "game/town/map/purchasing/SaleFlow.h"

namespace town::population {

RoamerTradeEntity::RoamerTradeEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  auto& services = _ctx.Services;
  AddTo(this, New<map::PurchaseFlow>({
                  .Type = _ctx.Type,
                  .Services = services.Purchasing,
                  .Request = services.RequestPurchase,
                  .Approved = [this](const Ref<data::MapItem>& item) { FinalizePurchase(item); },
                  .ApprovedLate = [this](const Ref<data::MapItem>& item) { AddQuietly(item); },
              }));
  AddTo(this, New<map::SaleFlow>({
                  .Type = _ctx.Type,
                  .SellMapItem = services.SellMapItem,
                  .IsAwaitConfirm = services.Purchasing.IsAwaitConfirm,
                  .Contains = _ctx.Contains,
                  .Request = services.RequestSell,
                  .Remove = [this](const Ref<data::MapItem>& item) { _ctx.Remove(item->Id); },
                  .MapItemSold = services.MapItemSold,
                  .Failed = [this](int64_t id, auto) { Log::Error("Can't sell {} {}", Noun(), id); },
              }));
}

Ref<Transform> RoamerTradeEntity::Spawn(const Ref<data::MapItem>& item) {
  // A callback that throws ends up as null here too, so both callers need only check for that.
  auto target = TryInvoke(_ctx.Spawn, item);
  if (!target) Log::Error("Error finalize {} purchase", Noun());
  return target;
}

void RoamerTradeEntity::AddQuietly(const Ref<data::MapItem>& item) {
  auto target = Spawn(item);
  if (!target) return;
  _ctx.Services.ClaimPurchaseReward->Execute({.Target = target, .MapItem = item});
  _ctx.Services.MapItemPurchased->Execute();
}

// The item is taken by value, so that the coroutine holds it while the camera flies.
Task<> RoamerTradeEntity::FinalizePurchase(Ref<data::MapItem> item) {
  auto target = Spawn(item);
  if (!target) co_return;
  auto& services = _ctx.Services;
  // Bound to this scope, so the early return below unlocks as well.
  InputLock lock(services.SetInputLocked);
  TryInvoke(services.HideUi);
  try {
    co_await TryInvoke(_ctx.FocusPurchased, target);
  } catch (const OperationCancelled&) {
  } catch (...) {
    // A failed flight is logged and a cancelled one passed over; the purchase stands, so the
    // reward still follows.
    Log::Exception();
  }
  // The entity may have been disposed of during the flight.
  if (IsDisposed()) co_return;

  services.ClaimPurchaseReward->ExecuteEach({.Target = target, .MapItem = item});
  services.OpenHud->ExecuteEach();
  // Released before the announcement, so its subscribers find the input free.
  lock.Release();
  services.MapItemPurchased->Execute();
}

const char* RoamerTradeEntity::Noun() const { return _ctx.Type == data::MapItemType::PERSON ? "character" : "vehicle"; }

}  // namespace town::population
