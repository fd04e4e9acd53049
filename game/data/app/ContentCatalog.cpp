/*
 * Ties a catalog's three strings to the names of their fields.
 */
#include "game/data/app/ContentCatalog.h"

namespace data {

void ContentCatalog::Fields(engine::Fields& f) {
  f("id", Id);
  f("catalogUrl", CatalogUrl);
  f("contentVersion", ContentVersion);
}

}  // namespace data
