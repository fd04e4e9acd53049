/*
 * Turns shapes drawn as text into sorted lists of places, and works out from each the shapes that
 * one swap would complete. `Combination` loads only the text; `Data` parses it when first asked,
 * and `PreData` builds on `Data`. Both keep their results, so the text must be loaded before
 * either is called.
 */
#include "game/minigames/match3/config/Combination.h"

#include "game/minigames/match3/config/Directions.h"

namespace match3 {

CombinationData CombinationData::Parse(const std::vector<std::string>& rows) {
  std::vector<Place> places;
  for (int row = 0; row < int(rows.size()); ++row) {
    for (int x = 0; x < int(rows[row].size()); ++x) {
      // Rows run downwards and y runs upwards, hence the minus. The constructor shifts the
      // negative offsets away.
      if (rows[row][x] == 'x') places.push_back({.Offset = {x, -row}, .IsNeeded = true});
    }
  }
  return CombinationData(std::move(places));
}

CombinationData::CombinationData(std::vector<Place> places) : Places(std::move(places)) {
  if (Places.empty()) throw BadData("A combination has a shape without chips");
  IntVec2 corner = Places.front().Offset;
  // For the rows `x.` and `xx` the places are (0,0), (0,-1) and (1,-1), and the corner is (0,-1).
  // Shifted, they are (0,1), (0,0) and (1,0), the size is 2 by 2, and the sort keys are 2, 0 and
  // 1.
  for (auto& place : Places) corner = glm::min(corner, place.Offset);
  for (auto& place : Places) {
    place.Offset -= corner;
    Size = glm::max(Size, place.Offset + 1);
  }
  std::ranges::sort(Places, {}, [this](auto& place) { return place.Offset.y * Size.x + place.Offset.x; });
}

std::vector<CombinationData> CombinationData::OneMoveAway() const {
  std::vector<CombinationData> shapes;
  for (size_t gap = 0; gap < Places.size(); ++gap) {
    for (IntVec2 side : Directions::Sides) {
      IntVec2 from = Places[gap].Offset + side;
      // A neighbour inside the shape already needs a chip of the same kind, so it can't lend one.
      // For three in a row that leaves 3 + 2 + 3 = 8 shapes.
      if (std::ranges::count(Places, from, &Place::Offset) > 0) continue;
      // Both cells count as moved, or a chip that is tied down would pass for a move.
      auto places = Places;
      // The gap loses `IsNeeded`, as the chip in it may be of another kind: it is the one that
      // gets swapped out.
      places[gap] = {.Offset = Places[gap].Offset, .IsMoved = true};
      places.push_back({.Offset = from, .IsNeeded = true, .IsMoved = true});
      shapes.emplace_back(std::move(places));
    }
  }
  return shapes;
}

void Combination::Fields(engine::Fields& f) {
  f("Name", Name);
  f("RewardChipId", RewardChipId);
  f("Data", _shapes);
}

const std::vector<CombinationData>& Combination::Data() const {
  if (_data.empty()) std::ranges::transform(_shapes, std::back_inserter(_data), CombinationData::Parse);
  return _data;
}

const std::vector<CombinationData>& Combination::PreData() const {
  if (_preData.empty()) {
    for (auto& shape : Data()) std::ranges::move(shape.OneMoveAway(), std::back_inserter(_preData));
  }
  return _preData;
}

}  // namespace match3
