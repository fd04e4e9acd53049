#pragma once

#include "engine/assets/Catalogs.h"

namespace content {

// For tools that pick among all that can be downloaded.
struct CatalogAssetKeys {
  static std::set<std::string> GetAvailableKeys() { return The<Catalogs>().Keys(); }
};

}  // namespace content
