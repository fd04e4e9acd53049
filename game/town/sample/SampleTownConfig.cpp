/*
 * Ties each field of the sample's config to a key; the keys are plain strings, so renaming a
 * member leaves them unchanged.
 */
#include "game/town/sample/SampleTownConfig.h"

#include "engine/scene/Register.h"

namespace town::sample {

RECORD(SampleTownConfig)

void SampleTownConfig::Fields(engine::Fields& f) {
  f("Scene", Scene);
  f("Catalogs", Catalogs);
  f("Scenery", Scenery);
  f("Banks", Banks);
  f("Music", Music);
  f("PerformanceConfig", PerformanceConfig);
  f("ProfileTemplate", ProfileTemplate);
}

}  // namespace town::sample
