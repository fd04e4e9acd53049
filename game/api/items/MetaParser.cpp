/*
 * Fetches descriptions by id and keeps each one twice: in Data, which the base parser hands out
 * and ClearData empties, and in _known, from which nothing is removed. The lookups read only
 * _known, so they go on working after a clear.
 */
#include "game/api/items/MetaParser.h"

#include "game/api/endpoints/TownRequests.h"
#include "game/api/fields/ReadBy.h"
#include "game/api/requests/Api.h"

namespace api {

const MetaData* MetaParser::GetMetaById(int64_t metaId) const {
  auto found = _known.find(metaId);
  return found == _known.end() ? nullptr : &found->second;
}

const MetaData* MetaParser::GetMetaByBusinessId(std::string_view businessId) const {
  // Compares with exact case, entry by entry in the order of the ids, so the lowest id wins if two
  // share a business id.
  auto found = std::ranges::find(_known, businessId, [](auto& entry) -> auto& { return entry.second.BusinessId; });
  return found == _known.end() ? nullptr : &found->second;
}

void MetaParser::AddMeta(MetaData metaData) {
  int64_t id = metaData.Id;
  // A newer description is assigned in place, so pointers handed out earlier stay valid and see
  // it.
  _known.insert_or_assign(id, std::move(metaData));
}

void MetaParser::OnRequestData(const std::vector<int64_t>& ids) {
  Receive(The<Api>().Get<ApiMetas>()->Execute({ids}), ids);
}

void MetaParser::OnParseJson(const Json& data) {
  for (auto& meta : Inner<std::vector<MetaData>, "metas">(data)) {
    Data[meta.Id] = meta;
    AddMeta(meta);
  }
}

}  // namespace api
