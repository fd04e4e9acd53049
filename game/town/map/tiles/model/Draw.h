#pragma once

#include "engine/random/Random.h"
#include "game/core/ext/CollectionExtensions.h"

// Layouts draw from the shared generator, which each step seeds before it begins.

namespace town::map {

// Both ends included.
inline int DrawBetween(int least, int most) { return The<Random>().Int(least, most + 1); }

using core::DrawOneOf;

// One of those that a map lists under a name; nothing when it has none.
template <class Lists>
auto DrawOneOf(const Lists& lists, const typename Lists::key_type& name) {
  auto list = lists.find(name);
  return list == lists.end() ? std::nullopt : std::optional(DrawOneOf(list->second));
}

}  // namespace town::map
