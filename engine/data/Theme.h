#pragma once

#include "engine/base/Runtime.h"
#include "engine/data/Json.h"

namespace engine {

// The game's look in named values: colours, sizes, durations. Data says "$Accent" where it wants the value of that
// name. They are in `assets/looks/theme.json`.
class Theme final : public Module {
 public:
  Theme();

  // Throws `BadData` for a name without a value.
  const Json& Get(std::string_view name) const;
  void Set(std::string_view name, Json value) { _values[name] = std::move(value); }

 private:
  Json _values = Json::object();
};

}  // namespace engine
