#pragma once

#include "engine/math/Color.h"

namespace engine {

// Colours that pass into each other along the way from 0 to 1.
struct Gradient {
  struct Key {
    float Place = 0;
    engine::Color Color;

    void Fields(auto& f) {
      f("Place", Place);
      f("Color", Color);
    }
    bool operator==(const Key&) const = default;
  };

  // By their places. One colour alone holds everywhere, and none is white.
  std::vector<Key> Keys;

  Color At(float place) const;

  void Fields(auto& f) { f("Keys", Keys); }
  bool operator==(const Gradient&) const = default;
};

}  // namespace engine
