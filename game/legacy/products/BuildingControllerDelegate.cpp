/*
 * Keeps one pooled view for each product id and puts it on the spot that its product names.
 * SpawnOne makes or updates a view, DespawnOne gives it back to the pool, and Refresh uses both to
 * match a whole list. Spots are told when a building comes or goes, and a spot is freed only when
 * no other view stands on it. Taps take a separate path, through OnClicked to one of the screens
 * in the context.
 */
#include "game/legacy/products/BuildingControllerDelegate.h"

#include "engine/streams/MessageBroker.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/content/TransformContent.h"
#include "game/legacy/regions/SpotsController.h"

namespace legacy {

BuildingControllerDelegate::BuildingControllerDelegate(Ctx ctx) : _ctx(std::move(ctx)) {
  auto container = AddTo(this, New<content::TransformContent>("Buildings"))->Get();
  _pool = AddTo(this, New<content::TemplatePool<BuildingView>>(_ctx.ViewTemplate, container.Get(), false));
  AddTo(this, _ctx.TapPerform.Subscribe([this](const Ref<Object>& tapped) {
    // A tap on something that is no building gives null here.
    auto view = tapped.As<BuildingView>();
    if (view && !view->Temporary) OnClicked(view);
  }));
}

void BuildingControllerDelegate::OnDispose() {
  // They may have gone with their scene.
  for (auto& view : GetProductViews()) {
    if (view) LogFailures([&] { DespawnOne(view); });
  }
}

// A copy, so that callers can despawn views, which erases them from the map, while they go through
// it.
std::vector<Ref<BuildingView>> BuildingControllerDelegate::GetProductViews() const {
  std::vector<Ref<BuildingView>> views;
  for (auto& [id, view] : _views) views.push_back(view);
  return views;
}

Ref<BuildingView> BuildingControllerDelegate::FindView(int64_t productId) const {
  auto found = _views.find(productId);
  return found == _views.end() ? nullptr : found->second;
}

void BuildingControllerDelegate::Refresh(const std::vector<api::ProductData>& products) {
  // Marks every view, clears the mark of those still listed, then removes the rest. With views 1
  // and 2 and products 2 and 3, view 1 goes, 2 is updated and 3 is made.
  for (auto& view : GetProductViews()) view->Temporary = true;
  for (auto& product : products) SpawnOne(product).As<BuildingView>()->Temporary = false;
  DespawnTemporary();
}

Ref<IProductView> BuildingControllerDelegate::SpawnOne(const api::ProductData& product) {
  auto view = FindView(product.Id);
  if (view) {
    Show(view, product);
  } else {
    view = _pool->Get();
    view->Init(_ctx.LoadModel);
    // Must come before the view enters the map. Show takes a product found there as one the player
    // may be moving, so a new one would get no spot while the map is edited.
    Show(view, product);
    view->OnSpawn();
    // A new view opens no screen when tapped, and goes with the next DespawnTemporary, unless the
    // mark is cleared first as Refresh does.
    view->Temporary = true;
    _views[product.Id] = view;
    _spawned->Execute(view);
  }
  // Goes out for a view that was there already too, unlike the spawned command.
  The<MessageBroker>().Publish(ProductViewSpawnCallback{view});
  return view;
}

void BuildingControllerDelegate::Show(const Ref<BuildingView>& view, const api::ProductData& product) {
  view->ProductId = product.Id;
  view->MetaData = product.MetaData;
  view->AssetKey = product.MetaData.AssetKey;
  view->Refund = product.Refund;
  // What the player tries elsewhere stays there until they are done.
  bool isTried = FindView(product.Id) && IsMapEdited();
  isTried ? view->RefreshView() : ChangePlace(view, product.Spot);
}

void BuildingControllerDelegate::ChangePlace(const Ref<BuildingView>& view, const std::string& spotName) {
  // Has to come before SetSpot, since it goes by the spot the view still has.
  LeaveSpot(view, false);
  auto& spots = _ctx.Spots->Spots();
  auto spot = spots.find(spotName);
  if (spot == spots.end() && !spotName.empty()) Log::Error("There is no spot {} for {}", spotName, view->AssetKey);
  // An unknown name leaves the view without a spot, just as an empty one does, but is logged.
  view->SetSpot(spot == spots.end() ? nullptr : spot->second);
  if (view->Spot()) view->Spot()->PlaceBuilding();
}

// Where buildings change places, the next one may stand there already.
void BuildingControllerDelegate::LeaveSpot(const Ref<BuildingView>& view, bool isSilent) {
  // Say A on the first spot and B on the second trade places. B moves first and now shares the
  // first spot with A, so when A leaves, that spot must not be marked as free.
  auto& spot = view->Spot();
  auto standsThere = [&](auto& entry) { return entry.second != view && entry.second->Spot() == spot; };
  if (spot && std::ranges::none_of(_views, standsThere)) spot->RemoveBuilding(isSilent);
}

void BuildingControllerDelegate::DespawnOne(const Ref<IProductView>& product) {
  auto view = product.As<BuildingView>();
  The<MessageBroker>().Publish(ProductViewDespawnCallback{view});
  // Before OnDespawn, which forgets the spot and would leave it taken.
  LeaveSpot(view, true);
  view->OnDespawn();
  _pool->Release(view);
  _views.erase(view->ProductId);
  // By now the view has no spot or model and can't be found by its id, while those who get the
  // message above still find it in place.
  _despawned->Execute(view);
}

void BuildingControllerDelegate::DespawnTemporary() {
  for (auto& view : GetProductViews()) {
    if (view->Temporary) DespawnOne(view);
  }
}

void BuildingControllerDelegate::OnClicked(const Ref<BuildingView>& view) {
  auto& meta = view->MetaData;
  Log::Info("BuildingController: ({}) | ({}) clicked in {} mode", meta.Name, view->AssetKey,
            IsMapEdited() ? "build" : "normal");
  // While the map is edited, a tap is logged and does no more.
  if (IsMapEdited()) return;

  auto& analytics = The<analytics::AnalyticsApi>();
  SendActionWithBuildingEvent(analytics, "building_clicked", meta.Id);
  // Finds the key anywhere in the asset key. The first match below decides, and a building that
  // matches none opens the product screen.
  auto isOf = [&](std::string_view key) { return view->AssetKey.find(key) != std::string::npos; };
  if (isOf("user_house_")) return TryInvoke(_ctx.ShowUser);
  if (isOf("glintra_04_03")) return TryInvoke(_ctx.ShowSubscription);
  if (isOf("daily_04_01")) {
    analytics.ReportEvent("daily_building_clicked");
    return TryInvoke(_ctx.ShowDaily);
  }
  TryInvoke(_ctx.ShowProduct, Describe(view));
}

ProductContext BuildingControllerDelegate::Describe(const Ref<BuildingView>& view) const {
  ProductContext product{.Meta = view->MetaData,
                         .Type = CardType::Building,
                         .ProductId = view->ProductId,
                         .Refund = view->Refund,
                         .DecorTypeIcon = TryInvoke(_ctx.DecorTypeToIcon, view->MetaData.DecorType)};
  // Without a spot there is no region to look up, so the sticker stays unset.
  if (view->Spot()) product.RegionStickerTemplate = TryInvoke(_ctx.RegionNameToStickerTemplate, view->Spot()->Region());
  return product;
}

}  // namespace legacy
