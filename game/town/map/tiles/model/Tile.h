#pragma once

#include "engine/assets/TextAsset.h"
#include "game/town/map/tiles/model/DistrictCompletion.h"

namespace town::map {

// The letters of corners tell where their arms go in the world, whose x runs against that of the cells. Those of
// junctions tell which way the joining path was going, among the cells.
// clang-format off
enum class TileType : uint8_t {
  GRASS, TREE, STONE, SIDEWALK, SIDEWALK_CORNER,
  PATH_1x1, PATH_1x1_H, PATH_1x1_V, PATH_2x1_H, PATH_1x2_V,
  PATH_T_U, PATH_T_D, PATH_T_L, PATH_T_R,
  PATH_CORNER_UR, PATH_CORNER_UL, PATH_CORNER_DR, PATH_CORNER_DL,
  PROP_1x1, PROP_1x2, PROP_2x1, PROP_2x2, PROP_1x3, PROP_3x1, PROP_2x4, PROP_4x2, PROP_4x4,
  LAWN, NAVIGATION
};
// clang-format on
BOOST_DESCRIBE_ENUM(TileType, GRASS, TREE, STONE, SIDEWALK, SIDEWALK_CORNER, PATH_1x1, PATH_1x1_H, PATH_1x1_V,
                    PATH_2x1_H, PATH_1x2_V, PATH_T_U, PATH_T_D, PATH_T_L, PATH_T_R, PATH_CORNER_UR, PATH_CORNER_UL,
                    PATH_CORNER_DR, PATH_CORNER_DL, PROP_1x1, PROP_1x2, PROP_2x1, PROP_2x2, PROP_1x3, PROP_3x1,
                    PROP_2x4, PROP_4x2, PROP_4x4, LAWN, NAVIGATION)

// When, and how often, a prop turns up.
struct PropConfig {
  std::string Group;
  DistrictCompletion Completion;
  float TileWeight = 0;
  std::vector<DistrictCompletion> ExcludeCompletion;

  // From 0 to 1, by the windows alone.
  float CalculateItemWeight(float completion) const;

  void Fields(engine::Fields& f);
};

// A piece of ground that can be laid. All districts share it.
struct Tile final : Object {
  // The name of its template.
  std::string Key;
  TileType Type = TileType::GRASS;
  // For the corner of a sidewalk: the diagonal step from it to the building.
  std::optional<IntVec2> DecorAt;
  IntVec2 Size{1, 1};
  // The sizes of larger tiles that may stand for it and its like.
  std::optional<std::vector<IntVec2>> MergeSizes;
  std::string Tileset;
  bool IsWalkable = false;
  std::optional<map::PropConfig> PropConfig;

  void Fields(engine::Fields& f);
};

// The list of tiles, as the workshop writes it.
struct TilesData {
  std::vector<Ref<Tile>> Tiles;

  static TilesData Read(const TextAsset& text);

  void Fields(engine::Fields& f) { f("tiles", Tiles); }
};

// Each size once, the largest area first; equal ones stay in the order of the tiles.
std::vector<IntVec2> OrderedSizesOf(std::span<const Ref<Tile>> tiles);

}  // namespace town::map
