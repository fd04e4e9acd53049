/*
 * Sorts the markers into surfaces to walk on and to spawn on, weighs each by the configured mode,
 * and bakes the shapes into one ground. A refresh builds its lists aside and puts them in place
 * only when every marker has been read; points are then drawn from those lists.
 */
#include "game/town/population/navigation/NavMeshesLogic.h"

namespace town::population {

namespace {

using SurfaceWeights = std::vector<std::pair<Ref<MeshScatter>, float>>;

float WeightOf(const INavSurfaceView& marker, const MeshScatter& surface, NavMeshSampleMode mode) {
  if (mode == NavMeshSampleMode::Random) return 1;
  // A weight of 3 on an area of 4 counts as 12 by area, and as 3 without it.
  return marker.Weight() * (mode == NavMeshSampleMode::AreaWeightedRandom ? surface.Area() : 1);
}

}  // namespace

void NavMeshesConfig::Fields(engine::Fields& f) {
  f("BakeLayerMask", BakeLayerMask);
  f("WalkSampleMode", WalkSampleMode);
  f("SpawnSampleMode", SpawnSampleMode);
}

NavMeshesLogic::NavMeshesLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  auto& layer = _ctx.Config.BakeLayerMask;
  _ctx.View->Layers = layer.empty() ? LayerMask::All() : LayerMask::Of({layer});
}

void NavMeshesLogic::Refresh() {
  std::vector<Ref<SceneObject>> objects;
  decltype(_cache) cache(_cache.bucket_count());
  SurfaceWeights walk, spawn;
  for (auto& marker : _ctx.GetAllNavSurfaces()) {
    // The object is listed before the role is looked at, so a surface of the role `None` is baked
    // but never drawn.
    if (!objects.emplace_back(marker->SceneObject())) throw ArgumentNull("object");
    if (marker->Role() == NavSurfaceRole::None) continue;

    auto known = _cache.find(marker);
    // A marker known from the last refresh keeps its triangles; its role and weight are read
    // again.
    auto surface = known != _cache.end() ? known->second : New<MeshScatter>(objects.back());
    if (!cache.emplace(marker, surface).second) throw ArgumentError("A surface marker is listed twice");
    bool isWalk = marker->Role() == NavSurfaceRole::Walk;
    auto mode = isWalk ? _ctx.Config.WalkSampleMode : _ctx.Config.SpawnSampleMode;
    (isWalk ? walk : spawn).emplace_back(surface, WeightOf(*marker, *surface, mode));
  }

  _cache = std::move(cache);
  // An empty list becomes no value at all, which is what sends a draw to the other list.
  _walk = walk.empty() ? Surfaces() : Surfaces(std::in_place, walk);
  _spawn = spawn.empty() ? Surfaces() : Surfaces(std::in_place, spawn);
  _ctx.View->Bake(objects);
  for (auto& object : objects) object->SetActive(false);
}

Vec3 NavMeshesLogic::DrawFrom(const Surfaces& surfaces) {
  return surfaces ? surfaces->Next()->GetRandomPoint() : Vec3(0);
}

}  // namespace town::population
