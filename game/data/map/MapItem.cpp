/*
 * Turns JSON into map items of the kind that their "type" names, and copies them. A kind with
 * fields of its own lists the common ones first.
 */
#include "game/data/map/MapItem.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"

namespace data {

RECORD(MapItem)

Ref<MapItem> MapItem::KindFor(const Json& data) {
  // Only the choice of the kind is guarded. The fields are read after it, so a bad one still
  // throws to the caller.
  try {
    return MakeKind<MapItem, ImmovableMapItem, PersonMapItem, VehicleMapItem, DistrictMapItem>(data);
  } catch (const BadData& unknown) {
    // A newer backend may have more kinds. The others still make a town.
    Log::Warning("A map item is left out: {}", unknown.what());
    return {};
  }
}

void MapItem::Fields(engine::Fields& f) {
  f("type", Type, FieldOption::EnumByName);
  f("id", Id);
  f("shopItemId", ShopItemId);
  f("refund", Refund, FieldOption::NullIsMissing);
  f("meta", Meta);
  f("labels", Labels, FieldOption::NullIsMissing);
  f("experience", Experience, FieldOption::NullIsMissing);
}

void ImmovableMapItem::Fields(engine::Fields& f) {
  MapItem::Fields(f);
  f("startedCell", StartedCell);
  f("districtId", DistrictId);
}

void DistrictMapItem::Fields(engine::Fields& f) {
  MapItem::Fields(f);
  f("placedCoordinate", PlacedCoord);
}

// NewOfKind is virtual, so the copy keeps its derived kind.
Ref<MapItem> MapItem::Clone() const {
  auto copy = NewOfKind();
  CopyFields(copy.Get(), this, TellFields<MapItem>);
  return copy;
}

// Throws `InvalidCast` when the meta is of another kind.
DistrictType DistrictMapItem::GetDistrictType() const {
  return Meta ? AsDistrict(Meta)->GetDistrictType() : DistrictType::Tovnik;
}

// Asks for the meta itself, since GetDistrictType says Tovnik without one.
bool IsRegular(const Ref<DistrictMapItem>& district) {
  return district && district->Meta && district->GetDistrictType() == DistrictType::Tovnik;
}

}  // namespace data
