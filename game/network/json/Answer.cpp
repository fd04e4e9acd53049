/*
 * Collects the names of a record's fields by visiting them, then looks for one of them among the
 * keys of the data.
 */
#include "game/network/json/Answer.h"

#include "engine/base/Text.h"
#include "engine/data/PlainField.h"

namespace network {

namespace {

class FieldNames final : public Fields {
 public:
  std::vector<std::string_view> Names;

 private:
  void Visit(std::string_view name, void*, const FieldType&, FieldOption) override { Names.push_back(name); }
};

}  // namespace

void RequireKnownKey(void* record, FieldTeller teller, const Json& data) {
  FieldNames fields;
  teller(record, fields);
  // A record without fields, such as EmptyNetworkData, has no key to ask for.
  if (fields.Names.empty()) return;
  for (auto& entry : data.items()) {
    auto isKey = [&](std::string_view name) { return EqualsIgnoringCase(name, entry.key()); };
    // One match is enough, whatever its case: {"coins": 0, "more": []} passes for a record with
    // "coins", {"error": "busy"} doesn't.
    if (std::ranges::any_of(fields.Names, isKey)) return;
  }
  ThrowExpected(fmt::format("an object with one of the keys {}", fmt::join(fields.Names, ", ")), data);
}

}  // namespace network
