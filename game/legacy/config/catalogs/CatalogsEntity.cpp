/*
 * Fetches the list of catalogs and answers lookups in it by id. A new list replaces the old one
 * only when the request succeeded and brought at least one entry, so lookups go on working after a
 * failed reload.
 */
#include "game/legacy/config/catalogs/CatalogsEntity.h"

#include "engine/base/Log.h"
#include "game/api/endpoints/TownRequests.h"
#include "game/api/requests/Api.h"
#include "game/content/catalogs/CatalogCollection.h"

namespace legacy {

Task<bool> CatalogsEntity::LoadCatalogs() {
  // It is tried several times by itself, and whoever waits shows what is wrong.
  auto response = co_await The<api::Api>().Get<api::CatalogsDataRequest>()->Execute(api::Failures::Silent);
  if (!response->Success) {
    Log::Warning("NetworkDataRequest return {}\n{}", response->StatusCode, response->ErrorMessage);
    co_return false;
  }
  auto catalogs = response->GetObject<std::vector<data::ContentCatalog>>();
  if (catalogs.empty()) {
    Log::Error("Exception: no catalogs available");
    co_return false;
  }
  _catalogs = std::move(catalogs);
  co_return true;
}

std::string CatalogsEntity::GetCatalogUrl(std::string_view id, std::string_view contentVersion) const {
  return content::UrlOf(At(id), contentVersion);
}

// The pointer leads into the vector, so it must not be kept across a later load. If two entries
// share an id, the first is found.
const data::ContentCatalog* CatalogsEntity::Find(std::string_view id) const {
  auto found = std::ranges::find(_catalogs, id, &data::ContentCatalog::Id);
  return found == _catalogs.end() ? nullptr : &*found;
}

// The lookups that need a catalog go through this, so they throw on an unknown id.
const data::ContentCatalog& CatalogsEntity::At(std::string_view id) const {
  if (auto* catalog = Find(id)) return *catalog;
  throw std::out_of_range(fmt::format("The backend lists no catalog '{}'", id));
}

}  // namespace legacy
