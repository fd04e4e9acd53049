/*
 * Reads the theme's values once, when it is created, and looks them up by name.
 */
#include "engine/assets/Theme.h"

#include "engine/assets/DataFile.h"
#include "engine/base/Log.h"

namespace engine {

Theme::Theme() {
  // A file that can't be read leaves the theme empty, so `Find` throws for any name that `Set`
  // hasn't added.
  try {
    if (auto file = DataFile::Find("looks/theme")) _values = std::move(file->Data);
  } catch (const BadData& failure) {
    Log::Error("{}", failure.what());
  }
}

const Json& Theme::Find(std::string_view name) const {
  auto value = _values.find(name);
  if (value == _values.end()) throw BadData(fmt::format("the theme has no '{}'", name));
  return *value;
}

}  // namespace engine
