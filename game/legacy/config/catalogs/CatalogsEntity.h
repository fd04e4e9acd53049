#pragma once

#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/data/app/ContentCatalog.h"

namespace legacy {

namespace CatalogNames {
inline constexpr std::string_view Main = "main", MainAlt = "main_alt", TovnikShared = "tovnikShared",
                                  TovnikSharedAlt = "tovnikShared_alt", Billboards = "billboards", Merge2 = "merge2",
                                  Match3 = "match3";
}

// Knows where the catalogs of the older town lie, once the backend has told.
class CatalogsEntity final : public BaseDisposable {
 public:
  // Whether there are any. If not, the log tells why, and those of an earlier list stay.
  Task<bool> LoadCatalogs();

  bool Has(std::string_view id) const { return Find(id) != nullptr; }
  // These throw `std::out_of_range` when there is no such catalog.
  const std::string& ContentVersion(std::string_view id) const { return At(id).ContentVersion; }
  // The address of one in a version, which is its own unless told otherwise.
  std::string GetCatalogUrl(std::string_view id) const { return GetCatalogUrl(id, ContentVersion(id)); }
  std::string GetCatalogUrl(std::string_view id, std::string_view contentVersion) const;

 private:
  const data::ContentCatalog* Find(std::string_view id) const;
  const data::ContentCatalog& At(std::string_view id) const;

  std::vector<data::ContentCatalog> _catalogs;
};

}  // namespace legacy
