#pragma once

#include "engine/data/Fields.h"

namespace data {

// The four kinds of things on the map, and of their descriptions.
enum class MapItemType : uint8_t { IMMOVABLE, PERSON, VEHICLE, DISTRICT };
BOOST_DESCRIBE_ENUM(MapItemType, IMMOVABLE, PERSON, VEHICLE, DISTRICT)

// What the key "type" of an object names. Nothing when it is missing or the number of a kind that we don't know; any
// other word is `BadData`.
std::optional<MapItemType> MapItemTypeIn(const Json& data);

// Makes the record of the kind that the data names. `Kinds` stand in the order of the enumeration.
template <class Base, class... Kinds>
Ref<Base> MakeKind(const Json& data) {
  constexpr Ref<Base> (*makers[])() = {[]() -> Ref<Base> { return New<Kinds>(); }...};
  auto type = MapItemTypeIn(data);
  return type ? makers[size_t(*type)]() : nullptr;
}

// Absent for an absent record; throws `InvalidCast` for one of another kind.
template <class Kind, class Base>
Ref<Kind> AsKind(const Ref<Base>& record) {
  auto kind = record.template As<Kind>();
  if (record && !kind) {
    throw InvalidCast(
        fmt::format("A record of the type {} is no {}", NameOf(record->Type), ShortTypeName(typeid(Kind))));
  }
  return kind;
}

}  // namespace data
