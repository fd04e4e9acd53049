#pragma once

#include "engine/random/Random.h"
#include "game/core/ext/CollectionExtensions.h"

namespace match3 {

// Takes one draw from `chance`, however long the list is.
template <class T>
void ShuffleBy(Random& chance, std::vector<T>& list) {
  core::Shuffle(list, chance.Int(0, std::numeric_limits<int>::max()));
}

}  // namespace match3
