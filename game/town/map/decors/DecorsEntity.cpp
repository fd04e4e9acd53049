/*
 * Builds the parts that show, place, move and sell decors, and connects them through shared units,
 * commands and the edit mode. The order in the constructor matters: the units come first, since
 * editing, selling and finalizing take them, and the player is listened to last, when the editing
 * that a gesture starts exists. A completed edit goes out through _editingComplete; the finalizing
 * logic takes one that is in time, and a late one is finished quietly here. Sales and late edits
 * end in RefreshDistrict, which has the map refreshed once no edit is on.
 */
#include "game/town/map/decors/DecorsEntity.h"

#include "engine/tasks/Combine.h"
#include "game/content/TransformContent.h"
#include "game/core/entity/Topic.h"
#include "game/network/endpoints/ShopRequests.h"
#include "game/town/input/InputLock.h"
#include "game/town/map/decors/editing/DecorConfirmLogic.h"
#include "game/town/map/decors/feedback/DecorFocusLogic.h"
#include "game/town/map/decors/feedback/DecorFootprintLogic.h"
#include "game/town/map/decors/feedback/DecorMoveUiEntity.h"
#include "game/town/map/decors/units/DecorUnitsLogic.h"
#include "game/town/map/items/DevMapItemProvider.h"
#include "game/town/map/purchasing/SaleFlow.h"
#include "game/town/shop/cards/ShoppingExtensions.h"
#include "game/town/ui/widgets/WaitSign.h"

namespace town::map {

DecorsEntity::DecorsEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  AddUnits();
  AddFeedback();
  AddEditing();
  AddFinalizing();
  ListenToPlayer();
}

template <class View>
Ref<content::TemplatePool<View>> DecorsEntity::AddPool(const Ref<View>& original, std::string name) {
  // Each pool gets a parent of its own, named after what it holds.
  auto parent = AddTo(this, New<content::TransformContent>(std::move(name)))->Get();
  return AddTo(this, New<content::TemplatePool<View>>(original, parent.Get(), true));
}

void DecorsEntity::AddUnits() {
  auto factory = AddTo(this, New<DecorViewFactory>({
                                 .AssetLoader = _ctx.AssetLoader,
                                 .ContainerPool = AddPool(_ctx.Config->DecorContainerTemplate, "Decors"),
                                 .DecorViewCreated = _ctx.DecorViewCreated,
                                 .TovnikDecorOffsetsConfig = _ctx.TovnikDecorOffsetsConfig,
                             }));
  _units = AddTo(this, New<DecorUnitsLogic>({factory, _ctx.DecorGrids}));
  // Each decor is wrapped by itself, so that the failure of one doesn't end the loop for the rest.
  for (auto& decor : _ctx.MapItems->Decors()) LogFailures([&] { _units->Create(decor); });

  AddTo(this, _ctx.IsDecorsVisible->Subscribe([this](bool visible) {
    // A unit without a place stays hidden even when decors are made visible.
    for (auto& unit : _units->GetAll()) unit->SetVisibility(visible && unit->Place());
  }));
  AddTo(this, _ctx.RefreshDecors.Subscribe([this] {
    for (auto& unit : _units->GetAll()) unit->Refresh();
  }));
}

void DecorsEntity::AddFeedback() {
  AddTo(this, New<DecorMoveUiEntity>(
                  {_ctx.Config->DecorMoveConfig, _ctx.Camera, _ctx.Gestures.SceneHold, _ctx.IsDecorEditMode}));
  AddTo(this, New<DecorFootprintLogic>({AddPool(_ctx.Config->FootprintView, "Footprints"), _showFootprint}));
}

void DecorsEntity::AddEditing() {
  // Editing and DecorConfirmLogic are given the same two commands, which is how a confirmation
  // passes between them.
  auto confirmPurchasing = AddTo(this, New<Command<>>()), confirmMoving = AddTo(this, New<Command<>>());
  _editing = AddTo(this, New<DecorEditingEntity>({
                             .Tools =
                                 {
                                     .DistrictCompletions = _ctx.DistrictCompletions,
                                     .Grids = _ctx.DecorGrids,
                                     .SetTilesVisible = _ctx.SetTilesVisible,
                                     .Camera = _ctx.Camera,
                                     .CameraControl = _ctx.CameraControl,
                                     .Gestures = _ctx.Gestures,
                                     .ShowFootprint = _showFootprint,
                                     .OnPlaceSelected = _ctx.OnPlaceSelected,
                                     .PlaySound = _ctx.PlaySound,
                                     .PlayHaptic = _ctx.PlayHaptic,
                                 },
                             .DecorsUnits = _units,
                             .SetDecorEditMode = [this](bool isOn) { _ctx.IsDecorEditMode->Set(isOn); },
                             .ShowEditingUi = _ctx.ShowEditingUi,
                             .ConfirmPurchasing = confirmPurchasing,
                             .ConfirmMoving = confirmMoving,
                             .EditingComplete = _editingComplete,
                             .Analytics = _ctx.Analytics,
                         }));

  // With items from a DevMapItemProvider the requests are mocked over it, and otherwise they go
  // through the network client. Confirming and selling use the same set of requests.
  auto devItems = _ctx.MapItems.As<DevMapItemProvider>();
  auto requests = devItems ? DecorRequests::Mock(devItems) : DecorRequests::Of(_ctx.NetworkClient);
  AddTo(this, New<DecorConfirmLogic>({_editing, _ctx.Purchasing, requests, confirmPurchasing, confirmMoving}));
  AddSelling(requests.Sell);
}

// Fits the general SaleFlow to decors by handing it their type, a check that the unit exists, the
// request and the removal.
void DecorsEntity::AddSelling(std::function<Task<bool>(int64_t)> request) {
  auto remove = [this](const Ref<data::MapItem>& item) {
    // Read before the removal, so that the refresh doesn't depend on what Remove does with the
    // item. A decor without a district has nothing to refresh.
    auto districtId = data::AsDecor(item)->DistrictId;
    _units->Remove(item->Id);
    if (districtId) RefreshDistrict(*districtId);
  };
  auto complain = [](int64_t id, SaleFlow::Obstacle obstacle) {
    // Other obstacles pass without an entry in the log.
    if (obstacle == SaleFlow::Obstacle::NotOnTheMap) Log::Error("There is no decor with id {} to sell", id);
  };
  AddTo(this, New<SaleFlow>({
                  .Type = data::MapItemType::IMMOVABLE,
                  .SellMapItem = _ctx.SellMapItem,
                  .IsAwaitConfirm = _ctx.Purchasing.IsAwaitConfirm,
                  .Contains = [this](int64_t id) { return _units->Contains(id); },
                  .Request = std::move(request),
                  .Remove = remove,
                  .MapItemSold = _ctx.MapItemSold,
                  .Failed = complain,
              }));
}

void DecorsEntity::AddFinalizing() {
  auto focus = AddTo(this, New<DecorFocusLogic>({_ctx.CameraControl, _ctx.Config->DecorFocusConfig}));
  AddTo(this, _editingComplete->Subscribe([this](const DecorEditingCompleteEvent& edit) {
    // Settles the view after late edits and timely ones alike, provided that the decor still has a
    // unit.
    if (_units->Contains(edit.MapItem->Id)) _units->Get(edit.MapItem->Id)->View()->Settle();
    if (edit.IsLate) FinalizeQuietly(edit);
  }));
  // Late edits are filtered out, as the subscription above finishes them; each edit thus has just
  // one of the two endings. The indicators' task runs under the wait sign, unlike the one in
  // RefreshDistrict, for which nobody waits.
  AddTo(this, New<DecorFinalizeEditingLogic>({
                  .DecorUnits = _units,
                  .EditingComplete = _editingComplete->Where([](auto& edit) { return !edit.IsLate; }),
                  .ClaimPurchaseReward = _ctx.ClaimPurchasedReward,
                  .FocusPurchased = Calls(focus, &DecorFocusLogic::FocusPurchased),
                  .DecorsRefreshMap = _ctx.DecorsRefreshMap,
                  .DecorClearMap = _ctx.DecorsClearMap,
                  .MapItemPurchased = _ctx.MapItemPurchased,
                  .OpenHud = _ctx.OpenHud,
                  .SetInputLocked = _ctx.SetInputLocked,
                  .NewDecorPlaced = _ctx.NewDecorPlaced,
                  .GetIndicatorsRefreshTask =
                      [this] { return _ctx.WaitSign->During(TryInvoke(_ctx.GetIndicatorsRefreshTask)); },
                  .GetShowDistrictProgressTask = _ctx.GetShowDistrictProgressTask,
                  .OnDecorPlaced = _ctx.OnDecorPlaced,
                  .DisableDecorEditMode = [this] { _ctx.IsDecorEditMode->Set(false); },
              }));
}

// Ends a late edit without the camera's flight, the HUD and the input lock that the finalizing
// logic is given. It takes a copy of the event, since it adds to the set of districts.
void DecorsEntity::FinalizeQuietly(DecorEditingCompleteEvent edit) {
  // With {3} listed and the decor now in district 5, the set becomes {3, 5}, which makes two
  // refreshes. If 5 was listed already, it is still refreshed once.
  edit.ChangedDistrictIds.insert(edit.DistrictId);
  for (int64_t districtId : edit.ChangedDistrictIds) RefreshDistrict(districtId);
  auto unit = _units->Get(edit.MapItem->Id);
  if (edit.IsPurchased) {
    _ctx.ClaimPurchasedReward->Execute({.Target = &unit->View()->GetTransform(), .MapItem = unit->MapItem()});
  }
  _ctx.MapItemPurchased->Execute();
}

void DecorsEntity::ListenToPlayer() {
  // The cast gives null for a tap on something else, such as a surface of a grid, and that tap is
  // passed over.
  AddTo(this, _ctx.Gestures.SceneClick.Subscribe([this](const ClickInteraction& click) {
    if (auto view = click.Data.As<DecorContainerView>()) _ctx.MapItemClick->Execute(_units->Get(view)->MapItem());
  }));
  AddTo(this, _ctx.Gestures.SceneHold.Subscribe([this](const HoldInteraction& hold) {
    auto view = hold.Data.As<DecorContainerView>();
    // Only the Performed state starts a move, so the other states of the same hold don't start it
    // again. During an edit a hold starts none.
    if (view && hold.State == HoldState::Performed && !_ctx.IsDecorEditMode->Value()) {
      StartMoveDecor(_units->Get(view)->MapItem());
    }
  }));
  // Comes with map items of any type, of which only the immovable ones are decors.
  AddTo(this, _ctx.MoveMapItem.Subscribe([this](const Ref<data::MapItem>& item) {
    if (auto decor = item.As<data::ImmovableMapItem>()) StartMoveDecor(decor);
  }));
}

// Asks the shop for the decor's progress and waits a moment for it with the input locked, so that
// the player can't begin something else meanwhile. What may have changed during the wait is
// checked after it: disposal, a purchase or edit under way, and whether the decor still has a
// unit.
Task<> DecorsEntity::StartMoveDecor(Ref<data::ImmovableMapItem> decor) {
  // It only tells what the panel shows, which is no reason to let the player wait.
  constexpr float PatienceSeconds = 0.5f;
  auto progress = AskDistrictProgress(decor->ShopItemId);
  InputLock lock(_ctx.SetInputLocked);
  // An answer after 0.2 seconds ends the wait at once. With one that takes 2 seconds the wait ends
  // at 0.5, and the move starts without it.
  co_await WhenAny(progress, Delay(PatienceSeconds));
  if (IsDisposed()) co_return;
  // Released before the move starts and not at the end of the scope, so that editing begins free
  // of this lock.
  lock.Release();
  bool isBusy = _ctx.Purchasing.IsAwaitConfirm->Value() || TryInvoke(_ctx.Purchasing.IsEditing);
  if (!isBusy && _units->Contains(decor->Id)) {
    // Editing gets a function and not a number, so that an answer that comes after the wait can
    // still be read: it gives 0 until the task is done, and the shop's value from then on.
    _editing->StartMove({decor, [progress] { return progress.IsDone() ? progress.Result() : 0; }});
  }
}

// The request takes a list of ids, so the single id goes into a vector and the first item of the
// answer is used. A missing answer and an empty one both give 0, which is logged unless this
// entity has been disposed of meanwhile.
Task<float> DecorsEntity::AskDistrictProgress(int64_t shopItemId) {
  std::vector ids{shopItemId};
  auto items = co_await network::ShopItemsRequest(_ctx.NetworkClient).GetAsync(ids);
  if (items && !items->empty()) co_return shop::ShoppingExtensions::GetDistrictProgress(items->front());
  if (!IsDisposed()) Log::Error("Failed to get ShopItemData with id {}", shopItemId);
  co_return 0;
}

// Callers don't wait for this, so a sale or a late edit ends at once while the refresh follows by
// itself. The indicators are awaited first, so that the map is refreshed with the new completion.
Task<> DecorsEntity::RefreshDistrict(int64_t districtId) {
  co_await TryInvoke(_ctx.UpdateIndicators);
  // An edit that is taken back returns its decor to where trees would have grown meanwhile.
  co_await WaitUntil([this] { return IsDisposed() || !_ctx.IsDecorEditMode->Value(); });
  // The wait above ends on disposal too, so this check tells an edit that is over from an entity
  // that is gone.
  if (!IsDisposed()) _ctx.DecorsRefreshMap->Execute(districtId, std::nullopt);
}

}  // namespace town::map
