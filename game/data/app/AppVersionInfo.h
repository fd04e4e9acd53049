#pragma once

#include "engine/data/Fields.h"

namespace data {

// What the backend switches on and off for this version of the application.
struct AppVersionInfo {
  tsl::ordered_map<std::string, bool> FeatureToggles;

  void Fields(engine::Fields& f);
};

}  // namespace data
