#pragma once

#include "engine/draw/Quality.h"
#include "engine/scene/Component.h"

namespace minigames::frame {

// Draws its scene with as much effort as suits a game, whatever the town does.
class QualitySetter final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override { The<Quality>().SetPipeline(std::move(_previous)); }

  // How often each pixel is looked at.
  int Samples = 2;

 private:
  Ref<PipelineSettings> _previous;
};

}  // namespace minigames::frame
