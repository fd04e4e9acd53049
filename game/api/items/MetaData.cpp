/*
 * Binds the JSON keys of the backend to the members of an item's description and of a placed item.
 * A Required key must be there, though a text may be null; without any other key the member keeps
 * its default, such as -1 for Size.
 */
#include "game/api/items/MetaData.h"

namespace api {

void MetaData::Fields(engine::Fields& f) {
  using enum FieldOption;
  f("size", Size);
  f("hasFarm", HasFarm);
  f("hasMining", HasMining);
  f("isDecor", IsDecor);
  f("name", Name, Required);
  f("id", Id, Required);
  f("shortDescription", ShortDescription, Required);
  f("category", Category, Required);
  // The key "type" fills PersonType, while "metaType" below fills MetaType.
  f("type", PersonType);
  f("metaType", MetaType, Required);
  f("assetKey", AssetKey, Required);
  f("displayCategory", DisplayCategory, Required);
  f("businessId", BusinessId, Required);
  f("representsService", RepresentsService);
  f("description", Description, Required);
  f("decorType", DecorType);
}

void ProductData::Fields(engine::Fields& f) {
  using enum FieldOption;
  f("id", Id, Required);
  f("refund", Refund);
  f("spot", Spot);
  f("metaData", MetaData, Required);
}

}  // namespace api
