/*
 * Turns planned paths into tiles. Resolve seeds the shared random source, empties the path map and
 * fills it zone by zone, then merges neighbouring pieces and hands the result over to the tile
 * maps. Planning, the choice of a tile set and the choice of tiles all draw from that one source,
 * so a change in their order changes every layout.
 */
#include "game/town/map/tiles/paths/PathsResolver.h"

#include "engine/base/Enum.h"
#include "engine/base/Log.h"
#include "engine/base/Snapshot.h"
#include "engine/random/Random.h"
#include "game/town/map/tiles/paths/ZonePaths.h"

namespace town::map {

void PathsResolver::Resolve(float districtCompletion) {
  TileMaps& maps = *_ctx.Maps;
  int32_t seed = _ctx.GetSeed();
  Log::Info("gridId={}, paths generation seed {}", maps.GridId(), seed);
  The<Random>().SetSeed(seed);
  maps.Paths.clear();

  for (auto& zone : maps.GetGrid().Zones()) {
    // A zone that fails is logged with its seed, and the others still get their paths.
    try {
      ResolveZone(zone, districtCompletion);
    } catch (...) {
      auto& bound = zone.ZoneBound();
      Log::Error("Error on paths generation gridId={}, zoneBound=({}, {}):({}, {}), seed={}", maps.GridId(), bound.MinX,
                 bound.MinY, bound.MaxX, bound.MaxY, seed);
      Log::Exception();
    }
  }
  // Merging writes to the map, so the loop runs over a snapshot.
  for (auto& entry : Snapshot(maps.Paths)) TryMergeAt(entry.first);
  maps.AddTiles(maps.Paths, true);
}

void PathsResolver::ResolveZone(const GridZone& zone, float districtCompletion) {
  auto items = _ctx.Maps->Items();
  std::erase_if(items, [&](const PlacedItem& item) { return !zone.Contains(item.Coord); });
  // Paths that join another are kept inside it, so they share its one draw of a tile set.
  for (auto& path : ZonePaths::Plan(*_ctx.Config, zone, items))
    Lay(path, zone, *_ctx.Config->DrawTileset(districtCompletion));
}

void PathsResolver::Lay(const Path& path, const GridZone& zone, const PathTileset& tileset) {
  TileMaps& maps = *_ctx.Maps;
  auto put = [&](IntVec2 cell, TileType type) {
    // A cell that already holds a path may be laid again, whatever IsValidCoord says of it.
    if (!zone.Contains(cell) || !(maps.IsValidCoord(cell, zone.Layer()) || maps.Paths.contains(cell))) return;
    auto key = tileset.TryGetRandomTile(type);
    if (!key) return Log::Error("Failed to find {} in tile set {}", NameOf(type), tileset.Id);
    maps.Paths[cell] = _ctx.TilesCollection->GetTile(*key);
  };
  path.ForEachCoord([&](const PathNode& node) { put(node.Coord, tileset.Get1x1TileType(node)); });
  // This comes second, as the joining pieces must replace those that the first pass laid in the
  // same cells.
  if (tileset.HasIntersectionTiles())
    path.ForEachIntersection([&](const PathNode& node) { put(node.Coord, Get1x1IntersectionTileType(node)); });
}

void PathsResolver::TryMergeAt(IntVec2 anchor) {
  TileMap& paths = _ctx.Maps->Paths;
  Ref<Tile> tile = paths.at(anchor);
  if (!tile || !tile->MergeSizes) return;
  // Every listed size has to be filled from the anchor with the same type of the same set, or
  // nothing is merged.
  auto isAlike = [&](const Tile& other) { return other.Type == tile->Type && other.Tileset == tile->Tileset; };
  if (!std::ranges::all_of(*tile->MergeSizes, [&](IntVec2 size) { return AllTilesAre(paths, anchor, size, isAlike); }))
    return;

  auto mergedType = TryGetMergedTileType(tile->Type);
  auto tileset = _ctx.Config->TryGetTileset(tile->Tileset);
  auto key = mergedType && tileset ? tileset->TryGetRandomTile(*mergedType) : std::nullopt;
  if (!key) return;
  for (IntVec2 size : *tile->MergeSizes) Cover(paths, anchor, size, _ctx.TilesCollection->GetTile(*key));
}

}  // namespace town::map
