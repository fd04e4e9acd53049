/*
 * Computes the size a video takes in a texture, with one factor for both sides unless it keeps its
 * own size or is stretched.
 */
#include "engine/video/VideoAspectRatio.h"

namespace engine {

IntVec2 FittedSize(IntVec2 video, IntVec2 texture, VideoAspectRatio aspectRatio) {
  // 1920 x 1080 for 512 x 512 gives about 0.267 and 0.474: inside it becomes 512 x 288, outside
  // 910 x 512.
  Vec2 toFill = Vec2(texture) / Vec2(video);
  auto times = [&](float factor) { return glm::max(IntVec2(glm::round(Vec2(video) * factor)), IntVec2(1)); };
  switch (aspectRatio) {
    case VideoAspectRatio::NoScaling: return video;
    case VideoAspectRatio::FitVertically: return times(toFill.y);
    case VideoAspectRatio::FitHorizontally: return times(toFill.x);
    case VideoAspectRatio::FitInside: return times(std::min(toFill.x, toFill.y));
    case VideoAspectRatio::FitOutside: return times(std::max(toFill.x, toFill.y));
    case VideoAspectRatio::Stretch: break;
  }
  return texture;
}

}  // namespace engine
