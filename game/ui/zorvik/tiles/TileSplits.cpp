/*
 * Holds the table of mosaics and cuts areas by them. PatternFor picks an entry by count and seed,
 * and Apply walks its tree of splits, cutting each part's frame again until a split without
 * weights or a missing part leaves it whole. The order of the resulting tiles is the order in
 * which things fill them.
 */
#include "game/ui/zorvik/tiles/TileSplits.h"

namespace ui::zorvik {

namespace {

using Weights = std::vector<float>;
using Parts = std::vector<TileSplit>;

TileSplit Columns(Weights weights, Parts parts = {}) {
  return {Tile::SplitOrientation::Vertical, std::move(weights), std::move(parts)};
}
TileSplit Rows(Weights weights, Parts parts = {}) {
  return {Tile::SplitOrientation::Horizontal, std::move(weights), std::move(parts)};
}
TileSplit Reversed(TileSplit split) {
  split.IsReversed = true;
  return split;
}

// These stand above the patterns because they are copied into them at start-up, in the order of
// this file.
const TileSplit Whole, TwoColumns = Columns({1, 1}), ThreeColumns = Columns({1, 1, 1}), TwoRows = Rows({1, 1}),
                       ThreeRows = Rows({1, 1, 1});

const TilePattern Split1{0.82f, Whole};
const TilePattern Split2{0.57f, TwoColumns};
const TilePattern Split3{0.311f, ThreeColumns};
const TilePattern Split3OneTwoRight{0.652f, Columns({2, 1}, {Whole, TwoRows})};
// Only the left third is cut, into two rows. The rest has no part of its own and stays one large
// tile.
const TilePattern Split3OneTwoLeft{0.652f, Columns({1, 2}, {TwoRows})};
const TilePattern Split3TwoTopOne{1.428f, Rows({1.42f, 1}, {Whole, TwoColumns})};
// The large lower tile is moved to the front, so the first thing gets it.
const TilePattern Split3OneTwoBottom{1.428f, Reversed(Rows({1, 1.42f}, {TwoColumns}))};
const TilePattern Split4{1.168f, Rows({1, 1}, {TwoColumns, TwoColumns})};
const TilePattern Split5Top{0.916f, Rows({1, 1.72f}, {ThreeColumns, TwoColumns})};
const TilePattern Split5Bottom{0.916f, Rows({1.72f, 1}, {TwoColumns, ThreeColumns})};
const TilePattern Split5Left{1.4f, Columns({1, 1.5f}, {ThreeRows, TwoRows})};
const TilePattern Split5Right{1.4f, Columns({1.5f, 1}, {TwoRows, ThreeRows})};
const TilePattern Split6BottomLeft{1.02f, Columns({1, 2}, {ThreeRows, Rows({2, 1}, {Whole, TwoColumns})})};
const TilePattern Split6BottomRight{1.02f, Columns({2, 1}, {Rows({2, 1}, {Whole, TwoColumns}), ThreeRows})};
const TilePattern Split6TopLeft{1.02f, Columns({1, 2}, {ThreeRows, Rows({1, 2}, {TwoColumns})})};
const TilePattern Split6TopRight{1.02f, Columns({2, 1}, {Rows({1, 2}, {TwoColumns}), ThreeRows})};

// The row for a count is at count - 1. Each pattern needs at least that many tiles, because
// TileLayout takes one by index for every child, and no row may be empty, as the seed is taken
// modulo its size.
const std::array<std::vector<TilePattern>, ShopPreviewAlgo::MaxCount> patternsByCount{{
    {Split1, Split2},
    {Split2, Split3OneTwoRight, Split3},
    {Split3, Split3OneTwoLeft, Split3OneTwoRight, Split5Bottom, Split3TwoTopOne, Split3OneTwoBottom},
    {Split4, Split5Top},
    {Split5Left, Split5Right, Split5Top, Split5Bottom},
    {Split6BottomLeft, Split6BottomRight, Split6TopLeft, Split6TopRight},
}};

}  // namespace

std::vector<Tile> TileSplit::Apply(const Tile& source, float spacing) const {
  if (Weights.empty()) return {source};
  // Starts from the frame, so spacing that was already cut off stays outside the pieces.
  auto parts = Tile(source.Frame).Split(int(Weights.size()), Orientation, spacing, {}, Weights);
  std::vector<Tile> tiles;
  for (size_t i = 0; i < parts.size(); ++i) {
    auto pieces = i < Parts.size() ? Parts[i].Apply(parts[i], spacing) : std::vector{parts[i]};
    // A part's tiles go in as a block, so reversing swaps the parts but keeps the order inside
    // each.
    tiles.insert(IsReversed ? tiles.begin() : tiles.end(), pieces.begin(), pieces.end());
  }
  return tiles;
}

const TilePattern* ShopPreviewAlgo::PatternFor(int count, int seed) {
  if (count < MinCount || count > MaxCount) return nullptr;
  auto& patterns = patternsByCount[size_t(count - 1)];
  // Negated as unsigned, since negating the lowest int would overflow.
  uint32_t magnitude = seed < 0 ? -uint32_t(seed) : uint32_t(seed);
  return &patterns[magnitude % patterns.size()];
}

}  // namespace ui::zorvik
