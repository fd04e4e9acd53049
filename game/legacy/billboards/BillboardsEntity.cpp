/*
 * Loads the posters for billboards and keeps them changing until the billboard is unloaded or the
 * entity is disposed. Billboards come in by way of the config, which looks for their views, or as
 * a view, which looks for its config. Both ways end in the same LoadBillboard. `_active` holds one
 * billboard for each id, and it is checked before and after the textures are waited for.
 */
#include "game/legacy/billboards/BillboardsEntity.h"

#include "engine/scene/World.h"
#include "engine/tasks/Combine.h"
#include "game/core/ext/CollectionExtensions.h"
#include "game/ui/billboards/BillboardSurfaces.h"

namespace legacy {

using ui::billboards::BillboardView;
using ui::billboards::PosterProperties;

namespace {

// Logs the reason when it says no. The ids are compared because view and meta can be passed in
// separately.
bool IsValidBillboard(const BillboardView& view, const data::Billboard& meta) {
  if (view.Id != meta.Id) {
    Log::Error("Billboards: view ({}) and meta ({}) are not matching", view.Id, meta.Id);
  } else if (meta.TextureKeys.empty()) {
    Log::Error("Billboards: textures not set for {}", meta.Id);
  } else {
    return true;
  }
  return false;
}

bool IsMaterialValid(const Material& material) {
  bool isValid = PosterProperties().AreIn(material);
  if (!isValid) Log::Error("Billboards: Material has no required property");
  return isValid;
}

}  // namespace

void BillboardsEntity::OnDispose() {
  // The map is emptied before the posters are disposed of, so nothing can find a half-disposed
  // entry in it.
  for (auto& [id, billboard] : std::exchange(_active, {})) billboard.Posters->Dispose();
}

Task<> BillboardsEntity::LoadAllBillboards() {
  std::vector<Task<>> loads;
  // All loads are started before any is waited for, so a slow billboard doesn't hold up the rest.
  for (auto& meta : _ctx.Config) loads.push_back(FindAndLoadBillboard(meta));
  co_await WhenAll(std::move(loads));
}

Task<> BillboardsEntity::FindAndLoadBillboard(data::Billboard meta) {
  auto views = The<World>().FindAll<BillboardView>(World::Including::Inactive);
  // If several views have this id, the first one found gets the posters.
  auto view = std::ranges::find(views, meta.Id, [](const View& other) { return other->Id; });
  if (view == views.end()) co_return Log::Warning("Billboards: can't find view with id {}", meta.Id);
  co_await LoadBillboard(*view, meta);
}

Task<> BillboardsEntity::LoadBillboard(View view) {
  auto meta = std::ranges::find(_ctx.Config, view->Id, &data::Billboard::Id);
  if (meta == _ctx.Config.end()) co_return Log::Warning("Billboard config has no meta for {}", view->Id);
  co_await LoadBillboard(view, *meta);
}

Task<> BillboardsEntity::LoadBillboard(View view, data::Billboard meta) {
  if (IsDisposed()) co_return Log::Error("Billboards: object was disposed");
  if (!IsValidBillboard(*view, meta) || _active.contains(meta.Id)) co_return;
  std::vector<Task<Ref<Texture>>> loads;
  for (auto& key : meta.TextureKeys) loads.push_back(_ctx.GetTextureAsync(key));
  auto textures = co_await WhenAll(std::move(loads));
  // A single missing texture is enough to give up on all of them. Nothing has been entered in
  // `_active` yet, so the id stays free for a later try.
  if (std::ranges::count(textures, nullptr) > 0) co_return;
  // Meanwhile its building may have gone, or another one with this id may have been quicker.
  if (IsDisposed() || !view || _active.contains(meta.Id)) co_return;
  // The seed comes with the config, and the order of the posters follows from it.
  Shuffle(textures, meta.Seed);
  // The view is kept beside its posters so that UnloadBillboard can tell it from another one with
  // the same id.
  _active[meta.Id] = {view, New<ui::billboards::PosterChangeLogic>({
                                .View = view,
                                .Textures = std::move(textures),
                                .Materials = OwnMaterialsOf(*view, IsMaterialValid),
                                .ShowTime = meta.ShowTime,
                            })};
}

void BillboardsEntity::UnloadBillboard(const View& view) {
  auto active = _active.find(view->Id);
  // Where two buildings carry "square", the one without posters ends here when it goes, and the
  // other's posters carry on.
  if (active == _active.end() || active->second.View != view) {
    return Log::Warning("Billboards: no active billboard with id {}", view->Id);
  }
  // Erasing alone would just drop the reference, so the change of posters is stopped first.
  active->second.Posters->Dispose();
  _active.erase(active);
}

}  // namespace legacy
