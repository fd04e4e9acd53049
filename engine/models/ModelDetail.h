#pragma once

namespace engine {

// How much of a model's mesh is worth drawing where it is.
enum class ModelDetail {
  Full,
  Reduced,  // fewer triangles, and the ground without its tiniest things
  Coarse,   // the fewest, and the ground without all that is small
};

constexpr size_t ModelDetailCount = 3;

}  // namespace engine
