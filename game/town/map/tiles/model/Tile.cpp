/*
 * Reads tiles from JSON text, weighs props by completion and sorts tile sizes for callers that try
 * the largest first.
 */
#include "game/town/map/tiles/model/Tile.h"

#include "engine/data/Records.h"
#include "engine/scene/Register.h"

namespace town::map {

RECORD(Tile)

float PropConfig::CalculateItemWeight(float completion) const {
  if (std::ranges::any_of(ExcludeCompletion, [&](auto& window) { return window.Contains(completion); })) return 0;
  // WeightAt gives 0 for a window without width, so its single point is caught here: 0.3 to 0.3
  // weighs 1 at 0.3.
  bool isItsOnlyMoment = Completion.Clamped() == DistrictCompletion{completion, completion};
  return isItsOnlyMoment ? 1 : Completion.WeightAt(completion);
}

void PropConfig::Fields(engine::Fields& f) {
  f("group", Group);
  f("completion", Completion);
  f("tileWeight", TileWeight);
  f("exclude", ExcludeCompletion);
}

void Tile::Fields(engine::Fields& f) {
  f("key", Key);
  f("type", Type);
  f("decorAt", DecorAt);
  f("size", Size, FieldOption::NullIsMissing);
  f("mergeSizes", MergeSizes);
  f("tileset", Tileset);
  f("isWalkable", IsWalkable);
  f("propConfig", PropConfig);
}

TilesData TilesData::Read(const TextAsset& text) { return FromJsonText<TilesData>(text.Text()); }

std::vector<IntVec2> OrderedSizesOf(std::span<const Ref<Tile>> tiles) {
  auto areaOf = [](IntVec2 size) { return size.x * size.y; };
  std::vector<IntVec2> sizes;
  for (auto& tile : tiles) {
    if (std::ranges::count(sizes, tile->Size) > 0) continue;
    // Searching with greater lands behind sizes of equal area: 2x1 and then 1x2 keep that order,
    // and a later 2x2 goes in front of both.
    sizes.insert(std::ranges::upper_bound(sizes, areaOf(tile->Size), std::greater(), areaOf), tile->Size);
  }
  return sizes;
}

}  // namespace town::map
