#pragma once

#include "engine/scene/Component.h"

namespace tools {

struct SampleUiConfig;

// Has the sample of routed screens for as long as it is enabled.
class SampleUiEntryPoint final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

 private:
  Ref<SampleUiConfig> _config;
};

}  // namespace tools
