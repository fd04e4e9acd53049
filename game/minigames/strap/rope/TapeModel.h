#pragma once

#include "engine/math/Color.h"
#include "engine/models/Model.h"

namespace minigames::strap {

// A strip of tape to look at. It begins at its own place, leads along x and shows its face to -z.
struct TapeShape {
  static constexpr float Width = 0.26f;

  float Length = 1;
  // How far the load pushes it outwards, and at which share of its length.
  float Bulge = 0, StrainedAt = 0.5f;
  // How far it is torn in the middle: at 1, nothing is left of it.
  float Torn = 0;
  // Whether a finger may take it by its ends.
  bool HasGrips = false;
  Color Paint;

  bool operator==(const TapeShape&) const = default;
};

Ref<Model> ModelOf(const TapeShape& shape);

}  // namespace minigames::strap
