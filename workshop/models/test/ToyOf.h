#pragma once

#include "workshop/models/ToyBuilder.h"

namespace workshop {

// Of lines that use no parts.
inline Toy ToyOf(std::string_view lines) {
  return BuildToy({"things/toy", Script::Parse("toy.toy", lines).Lines, std::make_shared<Library>()});
}

}  // namespace workshop
