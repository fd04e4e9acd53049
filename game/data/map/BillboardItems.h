#pragma once

#include "engine/data/Fields.h"

namespace data {

// The posters that one billboard shows in turn.
struct Billboard {
  std::string Id;
  std::vector<std::string> TextureKeys;
  float ShowTime = 0;
  int Seed = 0;

  void Fields(engine::Fields& f);
};

struct BillboardItems {
  std::vector<Billboard> AllBillboards;

  void Fields(engine::Fields& f);
};

}  // namespace data
