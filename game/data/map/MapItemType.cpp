/*
 * Reads the kind of a map object from its JSON, by name or by number.
 */
#include "game/data/map/MapItemType.h"

#include "engine/data/PlainField.h"
#include "engine/data/Records.h"

namespace data {

std::optional<MapItemType> MapItemTypeIn(const Json& data) {
  auto type = data.find("type");
  if (type == data.end()) return {};
  auto members = EnumMembers<MapItemType>();
  auto number = ParseEnum(members, FromJson<std::string>(*type));
  if (!number) ThrowExpected("the type of a map item", *type);
  // A number parses even when no member has it: "7" has no name and gives nothing, so MakeKind
  // can't index past its makers.
  return NameOf(members, *number).empty() ? std::nullopt : std::optional(MapItemType(*number));
}

}  // namespace data
