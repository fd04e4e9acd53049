#pragma once

#include "engine/data/Fields.h"

namespace data {

// The boosters that the player owns, by their names: "BRUSH", "ERASER", "HOOK".
struct Match3Items {
  tsl::ordered_map<std::string, int> Items;

  void Fields(engine::Fields& f);

  int GetItemCount(const std::string& name) const { return Items.contains(name) ? Items.at(name) : 0; }
};

}  // namespace data
