#pragma once

#include "engine/data/Fields.h"

namespace api {

// What an item of the older town is: a building, a decor, a person, a vehicle, the house of a partner.
struct MetaData {
  void Fields(engine::Fields& f);

  int Size = -1;
  bool HasFarm = false;
  bool HasMining = false;
  bool IsDecor = false;
  std::string Name;
  int64_t Id = 0;
  std::string ShortDescription;
  std::string Category;
  std::string PersonType;
  std::string MetaType;  // "PERSON", "VEHICLE", "IMMOVABLE"
  std::string AssetKey;
  std::string DisplayCategory;
  std::string BusinessId;
  bool RepresentsService = false;
  std::string Description;
  std::string DecorType;

  bool operator==(const MetaData&) const = default;
};

// Something that the player has placed.
struct ProductData {
  void Fields(engine::Fields& f);

  int64_t Id = 0;
  int Refund = 0;
  std::string Spot;
  api::MetaData MetaData;
};

}  // namespace api
