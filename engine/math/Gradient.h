#pragma once

#include "engine/math/Color.h"

namespace engine {

class Fields;

// Colours that pass into each other along the way from 0 to 1.
struct Gradient {
  struct Key {
    float Place = 0;
    engine::Color Color;

    void Fields(engine::Fields& f);
    bool operator==(const Key&) const = default;
  };

  // By their places. One colour alone holds everywhere, and none is white.
  std::vector<Key> Keys;

  Color At(float place) const;

  void Fields(engine::Fields& f);
  bool operator==(const Gradient&) const = default;
};

}  // namespace engine
