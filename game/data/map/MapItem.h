#pragma once

#include "game/data/loot/GameCurrency.h"
#include "game/data/map/Meta.h"

namespace data {

// One thing that the player has placed on the map.
class MapItem : public Object {
 public:
  static Ref<MapItem> KindFor(const Json& data);

  virtual void Fields(engine::Fields& f);

  // Of the same kind, and with the same meta.
  Ref<MapItem> Clone() const;

  MapItemType Type = MapItemType::IMMOVABLE;
  int64_t Id = 0;
  int64_t ShopItemId = 0;              // what it was bought as
  std::optional<GameCurrency> Refund;  // what selling it gives back
  Ref<data::Meta> Meta;
  std::vector<std::string> Labels;
  std::optional<int> Experience;

 private:
  virtual Ref<MapItem> NewOfKind() const = 0;
};

// A decor or a building.
class ImmovableMapItem final : public MapItem {
 public:
  ImmovableMapItem() { Type = MapItemType::IMMOVABLE; }

  void Fields(engine::Fields& f) override;

  std::optional<int> StartedCell;
  std::optional<int64_t> DistrictId;  // of the map item that holds it

 private:
  Ref<MapItem> NewOfKind() const override { return New<ImmovableMapItem>(); }
};

class PersonMapItem final : public MapItem {
 public:
  PersonMapItem() { Type = MapItemType::PERSON; }

 private:
  Ref<MapItem> NewOfKind() const override { return New<PersonMapItem>(); }
};

class VehicleMapItem final : public MapItem {
 public:
  VehicleMapItem() { Type = MapItemType::VEHICLE; }

 private:
  Ref<MapItem> NewOfKind() const override { return New<VehicleMapItem>(); }
};

class DistrictMapItem final : public MapItem {
 public:
  DistrictMapItem() { Type = MapItemType::DISTRICT; }

  void Fields(engine::Fields& f) override;

  // That of its meta; regular when it has none.
  DistrictType GetDistrictType() const;

  std::optional<IntVec2> PlacedCoord;

 private:
  Ref<MapItem> NewOfKind() const override { return New<DistrictMapItem>(); }
};

inline Ref<ImmovableMapItem> AsDecor(const Ref<MapItem>& item) { return AsKind<ImmovableMapItem>(item); }
inline Ref<PersonMapItem> AsCharacter(const Ref<MapItem>& item) { return AsKind<PersonMapItem>(item); }
inline Ref<VehicleMapItem> AsVehicle(const Ref<MapItem>& item) { return AsKind<VehicleMapItem>(item); }
inline Ref<DistrictMapItem> AsDistrict(const Ref<MapItem>& item) { return AsKind<DistrictMapItem>(item); }

// False also without a district or its meta.
bool IsRegular(const Ref<DistrictMapItem>& district);

}  // namespace data
