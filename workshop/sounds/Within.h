#pragma once

#include "engine/data/FieldType.h"

namespace workshop::sounds {

// Does something with a file or a field, and puts its name in front of what is wrong there.
template <class Act>
decltype(auto) Within(std::string_view place, Act act) {
  try {
    return act();
  } catch (const engine::BadData& failure) {
    throw engine::BadData(fmt::format("{}: {}", place, failure.what()));
  }
}

}  // namespace workshop::sounds
