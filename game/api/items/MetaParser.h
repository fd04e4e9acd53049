#pragma once

#include "game/api/items/MetaData.h"
#include "game/api/parsers/ApiDataParserInstances.h"

namespace api {

// Descriptions of items by their ids.
class MetaParser final : public ApiDataParserInstances<int64_t, MetaData> {
 public:
  // These also find what `ClearData` has made the parser ask for again; nothing when it was never told.
  const MetaData* GetMetaById(int64_t metaId) const;
  const MetaData* GetMetaByBusinessId(std::string_view businessId) const;

  void AddMeta(MetaData metaData);

 private:
  void OnRequestData(const std::vector<int64_t>& ids) override;
  void OnParseJson(const Json& data) override;

  std::map<int64_t, MetaData> _known;
};

}  // namespace api
