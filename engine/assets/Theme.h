#pragma once

#include "engine/base/Runtime.h"
#include "engine/data/Records.h"

namespace engine {

// The game's look in named values: colours, sizes, durations. Data says "$Accent" where it wants the value of that
// name. They are in `assets/looks/theme.json`.
class Theme final : public Module {
 public:
  Theme();

  // Throws `BadData` for a name without a value.
  const Json& Find(std::string_view name) const;
  // The same for code: `The<Theme>().Get<Color>("Accent")`.
  template <class T>
  T Get(std::string_view name) const {
    return FromJson<T>(Find(name));
  }
  void Set(std::string_view name, Json value) { _values[name] = std::move(value); }

 private:
  Json _values = Json::object();
};

}  // namespace engine
