/*
 * Connects the general purchase flow to the editing of districts. The flow calls StartEditing,
 * which opens the panel and then the edit; the panel's confirmation leads to RequestPurchase, and
 * an approved item goes to ApplyEditing. That raises EditingComplete, on which Finalize hands out
 * the reward and refreshes the map.
 */
#include "game/town/map/districts/editing/DistrictPurchaseLogic.h"

#include "engine/tasks/Waits.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/map/items/DevMapItemProvider.h"

namespace town::map {

namespace {

// In the developers' town, so that the panel is seen to wait.
constexpr float MockAnswerSeconds = 1;

}  // namespace

DistrictPurchaseLogic::DistrictPurchaseLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  _flow = AddTo(this, New<PurchaseFlow>({
                          .Type = data::MapItemType::DISTRICT,
                          .Services = _ctx.Purchasing,
                          .StartEditing = [this](auto& purchase) { StartEditing(purchase); },
                          .Request = [this](int64_t shopItemId) { return RequestPurchase(shopItemId); },
                          .Approved = [this](auto& item) { _ctx.Editing->ApplyEditing(AsDistrict(item)); },
                      }));
  AddTo(this, _ctx.EditingComplete.Subscribe([this](const DistrictEditingCompleteEvent& event) { Finalize(event); }));
}

void DistrictPurchaseLogic::StartEditing(const PurchaseConfig& purchase) {
  MapEditUiConfig panel{
      .AssetKey = purchase.Meta->AssetKey,
      .OnConfirm = OnBehalfOf(this, [this] { _flow->Confirm(); }),
      .OnCancel = OnBehalfOf(this, [this] { _ctx.Editing->CancelEditing(); }),
      .EditingTags = purchase.Meta->Tags,
      .ItemType = data::MapItemType::DISTRICT,
      .NoBack = purchase.NoCancel,
  };
  TryInvoke(_ctx.ShowEditingUi, panel);
  // Showing the panel runs outside code that may dispose of this object, and then no edit may
  // begin.
  if (!IsDisposed()) _ctx.Editing->StartEditing(AsDistrict(purchase.Meta));
}

Task<Ref<data::MapItem>> DistrictPurchaseLogic::RequestPurchase(int64_t shopItemId) {
  // Read before anything is awaited, so the request keeps this spot even if the edit is cancelled
  // meanwhile. There is none until the player has tapped a marker.
  auto spot = _ctx.Editing->PreviewSpot();
  if (!spot) {
    Log::Warning("Invalid district placed coord");
    co_return nullptr;
  }
  auto devItems = _ctx.MapItems.As<DevMapItemProvider>();
  if (!devItems) co_return co_await TryInvoke(_ctx.RequestPurchase, shopItemId, *spot);

  auto district = devItems->RandomDistrict();
  // The meta is copied before the delay, because a cancel during it removes the preview that holds
  // it.
  district->Meta = _ctx.DistrictUnits->Get(TempItemId)->MapItem()->Meta;
  district->PlacedCoord = spot;
  co_await Delay(MockAnswerSeconds);
  co_return district;
}

void DistrictPurchaseLogic::Finalize(const DistrictEditingCompleteEvent& event) {
  auto& bought = event.MapItem;
  // A district bought without a PlacedCoord gets no unit from ApplyEditing, so its reward has no
  // target on the map.
  auto unit = _ctx.DistrictUnits->Get(bought->Id);
  _ctx.ClaimPurchaseReward->ExecuteEach({.Target = unit ? &unit->View()->GetTransform() : nullptr, .MapItem = bought});
  _ctx.DistrictsRefreshMap->ExecuteEach(bought->Id);
  if (!event.IsLate) _ctx.OpenHud->ExecuteEach();
  _ctx.MapItemPurchased->ExecuteEach();
}

}  // namespace town::map
