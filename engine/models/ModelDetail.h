#pragma once

namespace engine {

// How much of a model is worth drawing where it is.
enum class ModelDetail {
  Full,
  StandIn,  // its stand-in, or else a mesh of fewer triangles; the ground goes without its tiniest things
  Coarse,   // the same, a coarse mesh for what turns, and the ground without all that is small
};

constexpr size_t ModelDetailCount = 3;

}  // namespace engine
