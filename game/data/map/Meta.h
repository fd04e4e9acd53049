#pragma once

#include "game/data/map/Footprints.h"
#include "game/data/map/MapItemType.h"

namespace data {

// The service that an item belongs to.
enum class PartnerCategory : uint8_t {
  SHOWVIK,
  PAGELUME,
  CHOMVEL,
  MOVARO,
  PANTRIX,
  TRADORY,
  TUNARIO,
  WALLETRA,
  GLINTRA,
  GLINTRA_SCORE,
  CABBO,
  FUVANTA
};
BOOST_DESCRIBE_ENUM(PartnerCategory, SHOWVIK, PAGELUME, CHOMVEL, MOVARO, PANTRIX, TRADORY, TUNARIO, WALLETRA, GLINTRA,
                    GLINTRA_SCORE, CABBO, FUVANTA)

// `Tovnik` is the regular district.
enum class DistrictType : uint8_t { Centre, Tovnik, Transactions, Content };
BOOST_DESCRIBE_ENUM(DistrictType, Centre, Tovnik, Transactions, Content)

// The description of an item on the map or in the shop.
class Meta : public Object {
 public:
  static Ref<Meta> KindFor(const Json& data);

  virtual void Fields(engine::Fields& f);

  MapItemType Type = MapItemType::IMMOVABLE;
  std::string BusinessId;
  std::string Name;
  std::string Description;
  std::string ShortDescription;
  data::PartnerCategory PartnerCategory = data::PartnerCategory::SHOWVIK;
  std::string AssetKey;  // of its model
  bool CanBeSold = false;
  std::vector<std::string> Tags;
};

class ImmovableMeta final : public Meta {
 public:
  ImmovableMeta() { Type = MapItemType::IMMOVABLE; }

  void Fields(engine::Fields& f) override;

  ImmovableGrid Grid;
};

class PersonMeta final : public Meta {
 public:
  PersonMeta() { Type = MapItemType::PERSON; }
};

class VehicleMeta final : public Meta {
 public:
  VehicleMeta() { Type = MapItemType::VEHICLE; }
};

class DistrictMeta final : public Meta {
 public:
  DistrictMeta() { Type = MapItemType::DISTRICT; }

  void Fields(engine::Fields& f) override;

  // What the first tag says that names one; regular when none does.
  DistrictType GetDistrictType() const;

  BoundGrid Grid;
};

inline Ref<ImmovableMeta> AsDecor(const Ref<Meta>& meta) { return AsKind<ImmovableMeta>(meta); }
inline Ref<PersonMeta> AsCharacter(const Ref<Meta>& meta) { return AsKind<PersonMeta>(meta); }
inline Ref<VehicleMeta> AsVehicle(const Ref<Meta>& meta) { return AsKind<VehicleMeta>(meta); }
inline Ref<DistrictMeta> AsDistrict(const Ref<Meta>& meta) { return AsKind<DistrictMeta>(meta); }

// In any letter case.
bool HasTag(std::span<const std::string> tags, std::string_view check);

}  // namespace data
