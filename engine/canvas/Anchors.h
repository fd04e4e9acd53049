#pragma once

#include "engine/data/FieldType.h"
#include "engine/math/Vector.h"

namespace engine {

// How a rectangle is tied to the one above it: two corners in the parent, from (0, 0), its lower left, to (1, 1), and
// the point of the own rectangle that is placed there.
//
// In data it is one of these names, or the four numbers of the two corners, which leave the pivot as it is:
//
//     TopLeft     Top     TopRight      FillTop      all of the parent's width, at its top
//     Left       Center      Right      FillWidth    ... in its middle
//     BottomLeft Bottom BottomRight     FillBottom   ... at its bottom
//                                       FillLeft, FillHeight, FillRight     the same with its height
//                                       Fill         all of the parent
struct Anchors {
  Vec2 Min{0.5, 0.5};
  Vec2 Max{0.5, 0.5};
  Vec2 Pivot{0.5, 0.5};

  bool operator==(const Anchors&) const = default;
};

template <>
const FieldType& FieldTypeOf<Anchors>();

}  // namespace engine
