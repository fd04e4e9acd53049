#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Text;
}

namespace core {

// Shows whether the scenes' time runs.
class TimeScalerDebug final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  Ref<engine::Text> Text;
};

}  // namespace core
