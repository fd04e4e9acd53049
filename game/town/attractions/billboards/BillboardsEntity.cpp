/*
 * Matches the billboard views in the scene with their data by id, loads the textures and starts a
 * PosterChangeLogic for each match. _served holds the instance ids of views that are loading or
 * already have posters, and a refresh passes over those. An id leaves the set when loading fails
 * or the view is destroyed, so a later refresh can try again.
 */
#include "game/town/attractions/billboards/BillboardsEntity.h"

#include "engine/scene/World.h"
#include "engine/tasks/Combine.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/core/ext/CollectionExtensions.h"
#include "game/ui/billboards/BillboardSurfaces.h"

namespace town::attractions {

BillboardsEntity::BillboardsEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.RefreshBillboards.Subscribe([this] { RefreshBillboards(); }));
  RefreshBillboards();
}

void BillboardsEntity::RefreshBillboards() {
  auto& billboards = _ctx.BillboardItems.AllBillboards;
  for (auto& view : The<World>().FindAll<ui::billboards::BillboardView>()) {
    auto billboard = std::ranges::find(billboards, view->Id, &data::Billboard::Id);
    if (billboard != billboards.end() && !_served.contains(view->InstanceId())) Create(*billboard, view);
  }
}

// Both are taken by value, because the coroutine may go on after the loop that called it has
// ended.
Task<> BillboardsEntity::Create(data::Billboard billboard, View view) {
  if (billboard.TextureKeys.empty()) {
    Log::Error("Billboards: textures not set for {}", billboard.Id);
    co_return;
  }
  int viewId = view->InstanceId();
  // Marked before the wait, so a refresh during the loading doesn't start a second set of posters.
  // The id is kept apart, since the view may be gone afterwards.
  _served.insert(viewId);
  auto textures = co_await LoadTextures(billboard);
  if (IsDisposed()) co_return;
  if (view && textures) {
    ShowPosters(billboard, view, std::move(*textures));
  } else {
    _served.erase(viewId);
  }
}

Task<std::optional<std::vector<Ref<Texture>>>> BillboardsEntity::LoadTextures(data::Billboard billboard) {
  try {
    std::vector<Task<Ref<Texture>>> loads;
    // The loads are all begun before any is awaited, so they can overlap.
    for (auto& key : billboard.TextureKeys) loads.push_back(content::LoadOrForget<Texture>(_ctx.AssetLoader, key));
    auto textures = co_await WhenAll(std::move(loads));
    // One missing texture gives up the whole set, and the billboard stays without posters for now.
    if (std::ranges::all_of(textures, [](auto& texture) { return bool(texture); })) co_return textures;
  } catch (const std::exception&) {
    // Each time the billboard comes into sight, it tries again.
  }
  if (!IsDisposed()) Log::Warning("Fail to create billboard {}", billboard.Id);
  co_return std::nullopt;
}

void BillboardsEntity::ShowPosters(const data::Billboard& billboard, const View& view,
                                   std::vector<Ref<Texture>> textures) {
  // Two views of one billboard have orders of their own.
  Shuffle(textures, billboard.Seed + view->InstanceId());
  auto isValid = std::bind_front(&BillboardsConfig::IsMaterialValid, _ctx.Config);
  auto posters = AddTo(this, New<ui::billboards::PosterChangeLogic>({
                                 .View = view,
                                 .Textures = std::move(textures),
                                 .Materials = OwnMaterialsOf(*view, isValid),
                                 .Properties = *_ctx.Config,
                                 .ShowTime = billboard.ShowTime,
                                 .TransitionTime = _ctx.Config->TransitionTime,
                             }));
  // The subscription belongs to the posters themselves, so it ends with them, and its handler
  // holds only a bare pointer to them.
  AddTo(posters, view->Destroyed().Subscribe([this, posters = posters.Get(), viewId = view->InstanceId()] {
    _served.erase(viewId);
    posters->Dispose();
  }));
}

}  // namespace town::attractions
