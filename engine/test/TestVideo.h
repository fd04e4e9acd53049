#pragma once

#include "engine/draw/Picture.h"

namespace engine {

// The bytes of a small clip, twice as wide as high, that shows these colours one after the other, each for a second.
std::string ClipOfColors(const std::vector<ByteColor>& colors);

// Whether a colour has come through a clip, which keeps them only nearly.
bool LooksLike(ByteColor seen, ByteColor meant);

}  // namespace engine
