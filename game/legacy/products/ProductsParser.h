#pragma once

#include "game/api/items/MetaData.h"
#include "game/api/parsers/ApiDataParser.h"

namespace legacy {

// All that the player has on the region map, and on which spots it stands.
class ProductsParser final : public api::ApiDataParser<std::vector<api::ProductData>> {
 public:
  ProductsParser() : ApiDataParser(60) {}

 private:
  void OnRequestData() override;
  void OnParseJson(const Json& data) override;
};

}  // namespace legacy
