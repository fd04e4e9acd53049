#pragma once

#include "engine/data/Fields.h"

namespace town::attractions {

// What the festival tells of the player, as far as the town cares.
struct KrutomatStruct {
  static constexpr auto Path = "glintraometer/v2/festival2025";

  int TicketsCount = 0;

  void Fields(engine::Fields& f) { f("ticketsCount", TicketsCount); }
};

}  // namespace town::attractions
