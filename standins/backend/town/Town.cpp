/*
 * Fetches the player's town in a usable state and applies the rules of the map. TownOf seeds an
 * empty town and numbers what has no id. CheckSpot and CheckCells throw a Refusal for a place that
 * can't be had, and change nothing themselves. CompletionOf adds up what the decors bring to their
 * district.
 */
#include "standins/backend/town/Town.h"

#include "standins/backend/town/Shop.h"

namespace standins::backend {

namespace {

bool IsOnLayer(const std::vector<Plot>& plots, int layer, IntVec2 at, IntVec2 size) {
  for (int x = 0; x < size.x; ++x) {
    for (int y = 0; y < size.y; ++y) {
      auto holdsCell = [&](const Plot& plot) { return plot.Layer == layer && plot.Contains(at + IntVec2(x, y)); };
      if (std::ranges::none_of(plots, holdsCell)) return false;
    }
  }
  return true;
}

// Sides that only touch don't overlap: with x = 2 and size 2, a neighbour at x = 4 is free, as 4 <
// 2 + 2 is false.
bool Overlap(IntVec2 a, IntVec2 sizeOfA, IntVec2 b, IntVec2 sizeOfB) {
  return a.x < b.x + sizeOfB.x && b.x < a.x + sizeOfA.x && a.y < b.y + sizeOfB.y && b.y < a.y + sizeOfA.y;
}

}  // namespace

STATE(Town)

void Placed::Fields(engine::Fields& f) {
  f("Id", Id);
  f("Item", Item);
  f("At", At);
  f("IsGift", IsGift);
}

void District::Fields(engine::Fields& f) {
  Placed::Fields(f);
  f("Decors", Decors);
}

void Town::Fields(engine::Fields& f) {
  f("Districts", Districts);
  f("Roamers", Roamers);
  f("LastId", LastId);
}

District* Town::FindDistrict(int64_t id) {
  auto found = std::ranges::find(Districts, id, &District::Id);
  return found == Districts.end() ? nullptr : &*found;
}

Town& TownOf(Call& call) {
  auto& town = call.State<Town>();
  if (town.Districts.empty()) town.Districts.push_back({{.Item = call.Rules<Catalogue>().FirstDistrict}});

  auto number = [&](Placed& thing) {
    if (thing.Id == 0) thing.Id = ++town.LastId;
  };
  // The order decides the ids: all districts first, then their decors, then the roamers. Ids that
  // are set stay as they are.
  std::ranges::for_each(town.Districts, number);
  for (auto& district : town.Districts) std::ranges::for_each(district.Decors, number);
  std::ranges::for_each(town.Roamers, number);
  MarkGifts(town, call.State<Purchases>());
  return town;
}

void CheckSpot(const Town& town, IntVec2 spot) {
  auto isTaken = [&](IntVec2 at) { return std::ranges::count(town.Districts, at, &District::At) > 0; };
  if (isTaken(spot)) throw Refusal("spot-taken");
  IntVec2 sides[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}};
  if (std::ranges::none_of(sides, [&](IntVec2 side) { return isTaken(spot + side); })) throw Refusal("spot-apart");
}

void CheckCells(const Catalogue& catalogue, const District& district, const Item& decor, IntVec2 at) {
  auto& plots = catalogue.OfModel(district.Item).Model.Plots;
  IntVec2 size = decor.Model.Size;
  // Several plots may share the cells, but one layer has to hold them all, so each plot's layer is
  // tried.
  if (std::ranges::none_of(plots, [&](const Plot& plot) { return IsOnLayer(plots, plot.Layer, at, size); })) {
    throw Refusal("out-of-bounds", fmt::format("{} at ({}, {}) of {}", decor.Model.Key, at.x, at.y, district.Item));
  }
  // A decor that is being moved must not be in this list, or it would be in its own way.
  for (auto& other : district.Decors) {
    if (Overlap(at, size, other.At, catalogue.OfModel(other.Item).Model.Size)) throw Refusal("cells-taken", other.Item);
  }
}

std::vector<std::string> WelcomeTags(const Item& district) {
  auto tags = district.Model.Tags;
  std::ranges::copy(district.Welcomes, std::back_inserter(tags));
  return tags;
}

int CompletionOf(const Catalogue& catalogue, const District& district) {
  auto welcome = WelcomeTags(catalogue.OfModel(district.Item));
  int percent = 0;
  for (auto& placed : district.Decors) {
    auto& decor = catalogue.OfModel(placed.Item);
    // A single shared tag is enough for the full share.
    bool isWelcome = std::ranges::find_first_of(decor.Model.Tags, welcome) != decor.Model.Tags.end();
    percent += catalogue.SizeOf(decor).Progress / (isWelcome ? 1 : 2);
  }
  return std::min(percent, 100);
}

}  // namespace standins::backend
