/*
 * Finds a place for an offer without changing the town. SiteFor chooses by the kind: districts go
 * on the nearest free spot around the centre, decors to the district where they gain the most, in
 * which SiteIn looks for the first cells that are free.
 */
#include "journeys/week/Sites.h"

#include "journeys/week/Outlook.h"

namespace journeys {

namespace {

// By how much the decor would complete the district; of two equal ones, the fuller is finished first.
std::pair<int, int> GainOf(backend::District district, const backend::Item& decor) {
  // The district is a copy, so the decor is added only on trial. From 40 to 55 gives {15, 40}; a
  // district from 60 to 75 gives {15, 60} and goes before it.
  int before = backend::CompletionOf(Outlook::Catalogue(), district);
  district.Decors.push_back({.Item = decor.Model.Key});
  return {backend::CompletionOf(Outlook::Catalogue(), district) - before, before};
}

Site SiteForDistrict(const backend::Town& town) {
  // Begins at 1, so the centre itself is never offered. It needs no end, as the districts are
  // finite.
  for (int ring = 1;; ++ring) {
    // From the middle of each side outwards, so that each has a neighbour.
    for (int aside = 0; aside <= ring; ++aside) {
      for (IntVec2 side : {IntVec2(0, 1), {1, 0}, {0, -1}, {-1, 0}}) {
        for (int sign : {1, -1}) {
          // On ring 2, side {1, 0} and aside 1 give {2, 1} and {2, -1}.
          IntVec2 spot = side * ring + IntVec2(side.y, side.x) * aside * sign;
          if (std::ranges::count(town.Districts, spot, &backend::District::At) == 0) return {.Spot = spot};
        }
      }
    }
  }
}

std::optional<Site> SiteForDecor(const backend::Town& town, const backend::Item& decor) {
  std::multimap<std::pair<int, int>, const backend::District*, std::greater<>> byGain;
  for (auto& district : town.Districts) byGain.emplace(GainOf(district, decor), &district);
  // Greatest gain first; the next is tried when a district has no room.
  for (auto [gain, district] : byGain) {
    if (auto site = SiteIn(*district, decor)) return site;
  }
  return std::nullopt;
}

}  // namespace

std::optional<Site> SiteFor(const backend::Town& town, const Offer& offer) {
  if (offer.Is(backend::ItemKind::DISTRICT)) return SiteForDistrict(town);
  return offer.Is(backend::ItemKind::IMMOVABLE) ? SiteForDecor(town, *offer.Item) : Site();
}

std::optional<Site> SiteIn(const backend::District& district, const backend::Item& decor) {
  std::vector<backend::Plot> taken;
  for (auto& other : district.Decors) {
    IntVec2 end = other.At + Outlook::Catalogue().OfModel(other.Item).Model.Size;
    // Plots include their last cell. A decor of 2 by 2 at {4, 4} takes 3 to 6 both ways: its own 4
    // and 5, and a cell on each side.
    taken.push_back({.MinX = other.At.x - 1, .MinY = other.At.y - 1, .MaxX = end.x, .MaxY = end.y});
  }
  IntVec2 reach = decor.Model.Size - 1;
  for (auto& plot : Outlook::Catalogue().OfModel(district.Item).Model.Plots) {
    // A terrace is not where the ground's cells are on the screen.
    if (plot.Layer > 0) continue;
    for (int x = plot.MinX; x + reach.x <= plot.MaxX; ++x) {
      for (int y = plot.MinY; y + reach.y <= plot.MaxY; ++y) {
        auto isInTheWay = [&](const backend::Plot& other) {
          return x <= other.MaxX && other.MinX <= x + reach.x && y <= other.MaxY && other.MinY <= y + reach.y;
        };
        if (std::ranges::none_of(taken, isInTheWay)) return Site{district.Id, district.At, {x, y}};
      }
    }
  }
  return std::nullopt;
}

}  // namespace journeys
