#pragma once

#include "engine/scene/Component.h"

namespace engine {
class RawImage;
class Texture;
}  // namespace engine

namespace legacy {

// Shows pictures one after the other, round and round, for as long as it is enabled.
class FramesVideoView final : public Component {
 public:
  Ref<RawImage> Image;
  // Of one round, in seconds. Without it, nothing is shown.
  float Length = 1;
  std::vector<Ref<Texture>> Frames;

  void Fields(engine::Fields& f) override;
  void OnEnable() override { Play(); }
  void OnUpdate() override;

  // From the first one.
  void Play() { _time = 0; }
  void Stop() { _time.reset(); }

 private:
  std::optional<double> _time = 0;
};

}  // namespace legacy
