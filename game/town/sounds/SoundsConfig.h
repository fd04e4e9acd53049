#pragma once

#include "engine/data/Fields.h"

namespace town {

class SoundsView;

struct SoundsConfig final : Object {
  // The scene loads them before anything is built.
  std::vector<std::string> Banks;
  Ref<SoundsView> SoundsViewTemplate;

  void Fields(engine::Fields& f);
};

}  // namespace town
