#pragma once

#include "engine/draw/Sprite.h"

namespace legacy {

// How many decors of a type a region has, of as many as count there, and how the type is marked.
struct DecorTypeStats {
  int CurrAmount = 0, MaxAmount = 0;
  Ref<Sprite> Icon;
  engine::Color Color{0, 0, 0, 0};

  bool operator==(const DecorTypeStats&) const = default;
};

}  // namespace legacy
