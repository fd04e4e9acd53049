#pragma once

#include "standins/backend/routes/Loot.h"

namespace standins::backend {

enum class ItemKind : uint8_t { IMMOVABLE, PERSON, VEHICLE, DISTRICT };
BOOST_DESCRIBE_ENUM(ItemKind, IMMOVABLE, PERSON, VEHICLE, DISTRICT)

// Cells of a district that can be built on. Both bounds belong to it.
struct Plot {
  void Fields(engine::Fields& f);

  bool Contains(IntVec2 cell) const { return cell.x >= MinX && cell.x <= MaxX && cell.y >= MinY && cell.y <= MaxY; }

  int Layer = 0;
  int MinX = 0, MinY = 0, MaxX = 0, MaxY = 0;
};

// What the workshop tells of a model.
struct ModelFacts {
  void Fields(engine::Fields& f);

  std::string Key;
  std::string Name;
  // In cells; people and vehicles have none.
  IntVec2 Size{0, 0};
  std::vector<std::string> Tags;
  std::vector<Plot> Plots;
};

// Something that the shop offers for the map.
struct Item {
  void Fields(engine::Fields& f);

  // By the folder of its model.
  ItemKind Kind() const;

  int64_t Id = 0;
  ModelFacts Model;
  std::string Description;
  std::string Partner = "GLINTRA";
  bool IsOffered = true;
  // Locked until the player has used its partner's service.
  bool NeedsService = false;
  // Only for a model with a clip.
  bool HasVideo = false;
  // In one currency, or none.
  Loot Price;
  int Experience = 0;
  // For a district: the tags of decors that count in full there, beside those with its own.
  std::vector<std::string> Welcomes;
};

struct Catalogue {
  struct DecorSize {
    void Fields(engine::Fields& f);

    std::string Label;
    int Progress = 0;
  };

  void Fields(engine::Fields& f);

  // Nothing for an unknown id.
  const Item* Find(int64_t id) const;
  // Throws `BadData` for an unknown key.
  const Item& OfModel(std::string_view key) const;

  const DecorSize& SizeOf(const Item& decor) const;
  // Whether the player may sell one, and for what.
  bool IsForSale(const Item& item, bool isGift) const;
  Loot RefundOf(const Item& item, bool isGift) const;

  // The model of the district that everybody begins with.
  std::string FirstDistrict;
  int RefundPercent = 0;
  int CoinsPerPoint = 0;
  // For the sale of what was a present.
  Loot GiftRefund;
  // A present for which a buyer would get more coins back than that can't be sold: it couldn't soon be had again.
  int DearestGiftForSale = 0;
  std::vector<DecorSize> Sizes;
  std::vector<Item> Items;
};

}  // namespace standins::backend
