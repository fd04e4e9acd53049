#pragma once

#include "workshop/script/Call.h"
#include "workshop/shapes/Shape.h"

namespace workshop {

// The words for shapes: `box`, `ball`, `prism` and the rest. Each hands what it has made to `add`, and has a `paint`.
std::vector<Word> ShapeWords(std::function<void(const Call&, Shape)> add);

// On the ground along the line's `path` of (x, z), all about a `step` apart.
std::vector<engine::Vec3> PointsAlongPath(const Call& call);

}  // namespace workshop
