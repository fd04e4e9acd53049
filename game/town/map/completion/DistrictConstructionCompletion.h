#pragma once

#include "engine/streams/Dictionary.h"
#include "game/data/player/Progress.h"

namespace town::map {

// How much of a district has been built.
struct DistrictConstructionCompletion {
  int64_t DistrictMapItemId = 0;
  data::Progress::ProgressCounter DistrictProgress;
  std::vector<std::string> Tags;

  void Fields(engine::Fields& f);
};

// By the districts' ids.
using ReadOnlyCompletions = ReadOnlyDictionary<int64_t, DistrictConstructionCompletion>;

// What a refresh has made of one district's completion, from 0 to 1.
struct IndicatorRefreshEvent {
  int64_t DistrictId = 0;
  float ProgressFrom = 0;
  float ProgressTo = 0;
  std::vector<std::string> Tags;
};

}  // namespace town::map
