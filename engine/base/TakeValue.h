#pragma once

#include "engine/base/Failure.h"

namespace engine {

// The word behind an option of the command line, such as the file of "--picture FILE", which `place` is at from then
// on. When none is there, or another option, it throws an `ArgumentError` that tells the player so in one line.
template <class Words>
std::string_view TakeValue(const Words& words, size_t& place) {
  std::string_view option = words[place], value = ++place < words.size() ? words[place] : std::string_view();
  if (value.empty() || value.starts_with("--")) {
    throw ArgumentError(fmt::format("{} wants something after it", option));
  }
  return value;
}

}  // namespace engine
