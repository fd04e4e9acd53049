#pragma once

namespace engine {

// How much of a model's mesh is worth drawing where it is.
enum class ModelDetail {
  Full,
  Plain,    // its plain mesh, if it has one
  Lean,     // the same without triangles that nobody would miss at one pixel to a point
  Reduced,  // fewer triangles, and the ground without its tiniest things
  Coarse,   // the fewest, and the ground without all that is small
};

constexpr size_t ModelDetailCount = 5;

}  // namespace engine
