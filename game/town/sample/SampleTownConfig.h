#pragma once

#include "engine/data/Fields.h"

namespace config {
struct PerformanceConfig;
}

namespace town::sample {

class SampleProfileView;

// What the sample of the town is made of.
struct SampleTownConfig final : Object {
  std::string Scene;
  std::vector<std::string> Catalogs;
  // The keys of templates in those catalogs. Each is put into the scene once.
  std::vector<std::string> Scenery;
  std::vector<std::string> Banks;
  // Loops of those banks, which play for as long as the banks are loaded.
  std::vector<std::string> Music;
  Ref<config::PerformanceConfig> PerformanceConfig;
  Ref<SampleProfileView> ProfileTemplate;

  void Fields(engine::Fields& f);
};

}  // namespace town::sample
