#pragma once

#include "game/ui/zorvik/tiles/Tile.h"

namespace ui::zorvik {

// A way to cut an area into tiles: into columns or rows, some of which may be cut again.
struct TileSplit {
  Tile::SplitOrientation Orientation = Tile::SplitOrientation::Vertical;
  // One for each part, by which they share the room. Without any, the area stays whole.
  std::vector<float> Weights;
  // How the parts are cut further. Those that come after the last of these stay whole.
  std::vector<TileSplit> Parts;
  // Whether the tiles of the last part come first.
  bool IsReversed = false;

  std::vector<Tile> Apply(const Tile& source, float spacing) const;
};

// A mosaic, and how high its area looks best, as a part of the width.
struct TilePattern {
  float Aspect = 1;
  TileSplit Split;
};

// The mosaics of the shop's previews. The seed chooses among those that suit the number of things, so a preview always
// looks the same, and different ones differ.
namespace ShopPreviewAlgo {

constexpr int MinCount = 1, MaxCount = 6;

// Nothing for a count that there is no mosaic for. There may be more tiles than things.
const TilePattern* PatternFor(int count, int seed);

}  // namespace ShopPreviewAlgo

}  // namespace ui::zorvik
