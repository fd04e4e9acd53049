#pragma once

#include "engine/base/Object.h"
#include "engine/draw/Picture.h"

namespace rlottie {
class Animation;
}

namespace engine {

class VectorAnimation;

// Draws the frames of a vector animation. Usable from any thread, for one frame at a time.
class VectorPainter final : public Object {
 public:
  explicit VectorPainter(const VectorAnimation& animation);
  ~VectorPainter() override;

  // As large as it fits, in the middle of a transparent picture.
  Picture Paint(int frame, IntVec2 size);

 private:
  std::unique_ptr<rlottie::Animation> _animation;
};

}  // namespace engine
