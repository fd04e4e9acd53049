#pragma once

#include "engine/data/Fields.h"

namespace match3 {

// A list of levels for those who only count them: it is read from the file of a `LevelsListConfig`, without the levels.
struct Match3LevelsData final : Object {
  std::vector<std::string> Levels;

  void Fields(engine::Fields& f);

  int LevelsCount() const { return int(Levels.size()); }
};

}  // namespace match3
