#pragma once

#include "engine/data/Fields.h"

namespace town {

// Where the daily service runs, with the scheme. "{ContentServer}" stands for that one's address.
struct DailyConfig final : Object {
  std::string ProductionHost;
  std::string TestingHost;

  void Fields(engine::Fields& f);
};

}  // namespace town
