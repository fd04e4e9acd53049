#pragma once

#include "game/content/catalogs/CatalogsConfig.h"
#include "game/content/catalogs/ICatalogCollection.h"
#include "game/data/app/ContentCatalog.h"

namespace content {

// Where a listed catalog lies in a version of its content.
std::string UrlOf(const data::ContentCatalog& catalog, std::string_view contentVersion);

// The addresses of those catalogs in a list that the game knows. One that is listed twice is an `ArgumentError`.
class BaseCatalogCollection : public Object, public ICatalogCollection {
 public:
  std::string GetCatalogUrl(std::string_view catalogName) const final;

 protected:
  // Tells the log when it isn't.
  static bool IsSupported(std::string_view name);
  void Add(const std::string& name, std::string url);

 private:
  std::map<std::string, std::string, std::less<>> _catalogs;
};

// As the backend lists them.
class CatalogCollection final : public BaseCatalogCollection {
 public:
  explicit CatalogCollection(const std::vector<data::ContentCatalog>& contentCatalogs);
};

// As the game's own settings list them.
class AssetsCatalogCollection final : public BaseCatalogCollection {
 public:
  explicit AssetsCatalogCollection(const Ref<CatalogsConfig>& config);
};

}  // namespace content
