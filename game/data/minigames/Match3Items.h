#pragma once

#include "engine/data/Fields.h"
#include "game/data/loot/LootPieces.h"

namespace data {

using Match3ItemCounts = std::map<Match3ItemType, int>;

// The boosters that the player owns, by their names: "BRUSH", "ERASER", "HOOK".
struct Match3Items {
  tsl::ordered_map<std::string, int> Items;

  void Fields(engine::Fields& f);

  int GetItemCount(const std::string& name) const { return Items.contains(name) ? Items.at(name) : 0; }
};

// Names that the game doesn't know are passed over, and no answer is no boosters.
Match3ItemCounts ParseMatch3Items(const std::optional<Match3Items>& answer);

}  // namespace data
