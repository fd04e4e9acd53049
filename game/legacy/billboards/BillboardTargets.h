#pragma once

#include "engine/data/Fields.h"

namespace legacy {

// A building that carries posters.
struct BillboardTarget {
  void Fields(engine::Fields& f);

  std::string AssetKey;
  // The names of objects in its model, which are the ids of their billboards, too.
  std::vector<std::string> Surfaces;
};

struct BillboardTargets final : Object {
  void Fields(engine::Fields& f) { f("Targets", Targets); }

  std::vector<BillboardTarget> Targets;
};

}  // namespace legacy
