#pragma once

#include "engine/data/Fields.h"

namespace data {

// Where a catalog of downloaded content lies.
struct ContentCatalog {
  std::string Id;
  std::string CatalogUrl;  // with {0} for the content's version and {1} for the platform
  std::string ContentVersion;

  void Fields(engine::Fields& f);
};

}  // namespace data
