#pragma once

namespace engine {

// How much of a model is worth drawing where it is.
enum class ModelDetail {
  Full,
  Reduced,  // a mesh of fewer triangles, for views that no stand-in was made for
  StandIn,  // its stand-in, or else a mesh of fewer triangles; the ground goes without its tiniest things
  Coarse,   // the same, a coarse mesh for what turns, and the ground without all that is small
};

constexpr size_t ModelDetailCount = 4;

}  // namespace engine
