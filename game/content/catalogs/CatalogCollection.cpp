/*
 * Collects the addresses of the known catalogs, from the backend's list or from the game's
 * settings. Both constructors pass each entry through `IsSupported` and then `Add`, and
 * `GetCatalogUrl` reads the map that this fills.
 */
#include "game/content/catalogs/CatalogCollection.h"

#include <boost/algorithm/string/replace.hpp>

#include "engine/base/Log.h"
#include "engine/net/Url.h"
#include "game/content/catalogs/CatalogNames.h"
#include "game/core/ext/Platform.h"

namespace content {

// By hand, as a formatter would let a pattern from outside ask for a gigabyte of padding.
std::string UrlOf(const data::ContentCatalog& catalog, std::string_view contentVersion) {
  // With version 12 on Android, `v{0}/{1}/shop_{0}.json` becomes `v12/Android/shop_12.json`. The
  // version goes in last, so nothing in it is replaced in turn.
  auto url = boost::replace_all_copy(catalog.CatalogUrl, "{1}", GetCurrentPlatform());
  return boost::replace_all_copy(url, "{0}", EscapeForUrl(contentVersion));
}

std::string BaseCatalogCollection::GetCatalogUrl(std::string_view catalogName) const {
  auto found = _catalogs.find(catalogName);
  if (found == _catalogs.end()) throw std::out_of_range(fmt::format("There is no catalog '{}'", catalogName));
  return found->second;
}

bool BaseCatalogCollection::IsSupported(std::string_view name) {
  if (CatalogNames::IsAvailable(name)) return true;
  Log::Warning("Catalog {} is not supported", name);
  return false;
}

void BaseCatalogCollection::Add(const std::string& name, std::string url) {
  bool isNew = _catalogs.emplace(name, std::move(url)).second;
  if (!isNew) throw ArgumentError(fmt::format("The catalog '{}' is listed twice", name));
}

CatalogCollection::CatalogCollection(const std::vector<data::ContentCatalog>& contentCatalogs) {
  for (auto& catalog : contentCatalogs) {
    // Unknown names are skipped first, so they may repeat without an error.
    if (IsSupported(catalog.Id)) Add(catalog.Id, UrlOf(catalog, catalog.ContentVersion));
  }
}

AssetsCatalogCollection::AssetsCatalogCollection(const Ref<CatalogsConfig>& config) {
  for (auto& [name, asset] : config->GetCatalogs()) {
    // `GetCatalogs` has refused repeated names by now, unknown ones included.
    if (IsSupported(name)) Add(name, asset.GetCatalogUrl());
  }
}

}  // namespace content
