#pragma once

#include "engine/data/Fields.h"

namespace content {

// Where one catalog lies.
struct CatalogAsset {
  // As a host, it stands for the address that the game was started with.
  static constexpr std::string_view TheContentServer = "{ContentServer}";

  void Fields(engine::Fields& f);

  // Empty when none of its three parts is set.
  std::string GetCatalogUrl() const;
  std::string GetCatalogPostfix() const;

  std::string Name;
  std::string ContentHost;
  std::string ContentPath;
  std::string ContentVersion;
  std::string CatalogFileName;
};

// The catalogs that the game uses when it doesn't go by the backend's list.
class CatalogsConfig final : public Object {
 public:
  void Fields(engine::Fields& f);

  // By their names. Throws `ArgumentError` for one that stands twice.
  tsl::ordered_map<std::string, CatalogAsset> GetCatalogs() const;

  // Tells the log of every name that the game doesn't know. A test does this for the game's own settings.
  void Validate() const;

  std::vector<CatalogAsset> Catalogs;
};

}  // namespace content
