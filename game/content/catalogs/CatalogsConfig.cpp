/*
 * Reads the catalog settings and turns them into addresses by name. `Fields` names the stored
 * values, `GetCatalogs` indexes the entries, and each entry joins its own address when asked.
 * `Validate` only logs, so unknown names don't stop anything.
 */
#include "game/content/catalogs/CatalogsConfig.h"

#include "engine/base/Log.h"
#include "engine/net/ContentServer.h"
#include "engine/scene/Register.h"
#include "game/content/catalogs/CatalogNames.h"
#include "game/core/ext/Platform.h"
#include "game/core/ext/StringExtensions.h"

namespace content {

RECORD(CatalogsConfig)

void CatalogAsset::Fields(engine::Fields& f) {
  f("Name", Name);
  f("ContentHost", ContentHost);
  f("ContentPath", ContentPath);
  f("ContentVersion", ContentVersion);
  f("CatalogFileName", CatalogFileName);
}

std::string CatalogAsset::GetCatalogUrl() const {
  if (IsEmpty(ContentHost) && IsEmpty(ContentPath) && IsEmpty(ContentVersion)) return "";
  // The server's address is looked up at each call, not when the settings are read.
  std::filesystem::path url = ContentHost == TheContentServer ? The<ContentServer>().Address() : ContentHost;
  for (auto& part : {ContentPath, ContentVersion}) {
    // Appending an empty part would leave a trailing slash.
    if (!part.empty()) url /= part;
  }
  return url;
}

std::string CatalogAsset::GetCatalogPostfix() const {
  return fmt::format("/{}/{}", GetCurrentPlatform(), CatalogFileName);
}

void CatalogsConfig::Fields(engine::Fields& f) { f("Catalogs", Catalogs); }

tsl::ordered_map<std::string, CatalogAsset> CatalogsConfig::GetCatalogs() const {
  // An ordered map, so the entries keep the order of the settings.
  tsl::ordered_map<std::string, CatalogAsset> byName;
  for (auto& catalog : Catalogs) {
    bool isNew = byName.emplace(catalog.Name, catalog).second;
    if (!isNew) throw ArgumentError(fmt::format("The catalog '{}' is set up twice", catalog.Name));
  }
  return byName;
}

void CatalogsConfig::Validate() const {
  for (auto& catalog : Catalogs) {
    if (!CatalogNames::IsAvailable(catalog.Name)) Log::Error("Unknown catalog name {}", catalog.Name);
  }
}

}  // namespace content
