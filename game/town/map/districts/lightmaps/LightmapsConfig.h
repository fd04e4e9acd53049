#pragma once

#include "engine/data/Fields.h"

namespace town::map {

struct LightmapsConfig {
  // In pixels: that of the town, and that of one district.
  IntVec2 ResultLightmapSize{1, 1};
  IntVec2 SingleLightmapSize{1, 1};
  // The global texture that shaders find the town's lightmap in.
  std::string LightmapPropertyName;

  void Fields(engine::Fields& f) {
    f("ResultLightmapSize", ResultLightmapSize);
    f("SingleLightmapSize", SingleLightmapSize);
    f("LightmapPropertyName", LightmapPropertyName);
  }
};

}  // namespace town::map
