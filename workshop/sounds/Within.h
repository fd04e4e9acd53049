#pragma once

#include "engine/assets/DataFile.h"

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

// What a file of the workshop says. Mistakes in it are told in the log.
template <class T>
T RecordOf(const engine::DataFile& file) {
  T record;
  engine::DataFileReader(file.Path).Read(&record, engine::TellFields<T>, file.Data);
  return record;
}

}  // namespace workshop::sounds
