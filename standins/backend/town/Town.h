#pragma once

#include "standins/backend/town/Catalogue.h"

namespace standins::backend {

// One thing on a player's map.
struct Placed {
  void Fields(engine::Fields& f);

  // A prepared town leaves it out.
  int64_t Id = 0;
  // The key of its model.
  std::string Item;
  // A district's spot, or the cell of a decor with the smallest x and y.
  IntVec2 At{0, 0};
  // A present is sold for next to nothing, also beside an equal thing that was bought.
  bool IsGift = false;
};

struct District : Placed {
  void Fields(engine::Fields& f);

  std::vector<Placed> Decors;
};

// All that a player has on the map.
struct Town {
  void Fields(engine::Fields& f);

  // Nothing for an unknown id.
  District* FindDistrict(int64_t id);
  // Gives it an id that nothing has had before.
  Placed Make(std::string item) { return {++LastId, std::move(item)}; }

  std::vector<District> Districts;
  // People and vehicles, which find their own places.
  std::vector<Placed> Roamers;
  int64_t LastId = 0;
};

// The player's town: it has a district, everything in it an id, and each present its mark.
Town& TownOf(Call& call);

// These refuse a place that the thing can't have. A district needs a free spot beside another; a decor needs free
// cells, all on plots of one layer.
void CheckSpot(const Town& town, IntVec2 spot);
void CheckCells(const Catalogue& catalogue, const District& district, const Item& decor, IntVec2 at);

// The tags of the decors that count in full towards a district's completion.
std::vector<std::string> WelcomeTags(const Item& district);
// In per cent, up to 100.
int CompletionOf(const Catalogue& catalogue, const District& district);

}  // namespace standins::backend
