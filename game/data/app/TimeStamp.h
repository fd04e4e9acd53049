#pragma once

#include "engine/data/Fields.h"

namespace data {

// The server's clock.
struct TimeStamp {
  int64_t Timestamp = 0;  // Unix seconds

  void Fields(engine::Fields& f);
};

}  // namespace data
