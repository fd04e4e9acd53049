#pragma once

#include "engine/random/Random.h"

namespace core {

template <class List>
concept ListLike = std::ranges::range<List> && !std::is_convertible_v<const List&, std::string_view>;

template <ListLike List>
bool IsEmpty(const List& list) {
  return std::ranges::empty(list);
}

// Also true for a list that is missing.
template <ListLike List>
bool IsEmpty(const std::optional<List>& list) {
  return !list || IsEmpty(*list);
}

// By the shared generator. Throws for an empty list.
template <ListLike List>
const auto& DrawOneOf(const List& choices) {
  return choices.at(size_t(The<Random>().Int(0, int(choices.size()))));
}

template <ListLike List>
void Shuffle(List& list, Random& random) {
  for (int n = int(std::size(list)); n > 1; --n) std::swap(list[size_t(n - 1)], list[size_t(random.Int(0, n))]);
}

// Puts a list into an order that depends on the seed alone.
template <ListLike List>
void Shuffle(List& list, int seed) {
  Random random{uint32_t(seed)};
  Shuffle(list, random);
}

}  // namespace core
