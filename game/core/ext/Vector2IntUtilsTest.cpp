/*
 * Checks the grid line functions on small cases that can be drawn by hand. The table for
 * `TryGetIntersection` goes through crossings, misses, segments on the same line and a segment of
 * one cell, each with the cell expected or nothing.
 */
#include "game/core/ext/Vector2IntUtils.h"

namespace core::Vector2IntUtils {

TEST(Vector2IntUtils, SegmentsMeetInWholeCellsOnly) {
  struct {
    Segment A, B;
    std::optional<IntVec2> Cell;
  } cases[] = {
      {{{0, 0}, {4, 0}}, {{2, -2}, {2, 2}}, IntVec2(2, 0)},
      {{{0, 0}, {3, 1}}, {{0, 1}, {3, 0}}, {}},
      {{{0, 0}, {49, 0}}, {{1, -1}, {1, 1}}, IntVec2(1, 0)},
      {{{0, 0}, {4, 0}}, {{5, -2}, {5, 2}}, {}},
      {{{0, 0}, {4, 0}}, {{0, 1}, {4, 1}}, {}},
      {{{0, 0}, {4, 0}}, {{2, 0}, {6, 0}}, IntVec2(4, 0)},
      {{{0, 0}, {4, 0}}, {{5, 0}, {6, 0}}, {}},
      {{{0, 0}, {9, 0}}, {{2, 0}, {6, 0}}, IntVec2(2, 0)},
      {{{0, 0}, {0, 0}}, {{2, 0}, {6, 0}}, IntVec2(0, 0)},
  };
  // In the third case `cross` is 98 and `steps` (98, 0), which gives exactly (1, 0). Where 0 to 4
  // and 2 to 6 overlap, the ends of `a` are tried first, so the answer is (4, 0).
  for (auto& [a, b, cell] : cases) EXPECT_EQ(TryGetIntersection(a, b), cell);
}

TEST(Vector2IntUtils, OnlySegmentsWithALengthAreParallel) {
  EXPECT_TRUE(IsParallel({{0, 0}, {2, 2}}, {{5, 1}, {6, 2}}));
  EXPECT_FALSE(IsParallel({{0, 0}, {2, 2}}, {{5, 1}, {6, 3}}));
  EXPECT_FALSE(IsParallel({{0, 0}, {2, 2}}, {{5, 1}, {5, 1}}));
}

TEST(Vector2IntUtils, TellsTheDirectionWithinARowOrColumn) {
  EXPECT_EQ(TryGetGridDirection({1, 2}, {1, 5}), IntVec2(0, 1));
  EXPECT_EQ(TryGetGridDirection({4, 2}, {1, 2}), IntVec2(-1, 0));
  // The same cell counts as a shared column, and its y is not below the other, hence -1.
  EXPECT_EQ(TryGetGridDirection({3, 3}, {3, 3}), IntVec2(0, -1));
  EXPECT_EQ(TryGetGridDirection({1, 2}, {4, 5}), std::nullopt);
}

}  // namespace core::Vector2IntUtils
