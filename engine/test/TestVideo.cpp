/*
 * Makes clips of plain colours for tests and compares colours with some tolerance.
 */
#include "engine/test/TestVideo.h"

#include "engine/video/VideoWriter.h"

namespace engine {

std::string ClipOfColors(const std::vector<ByteColor>& colors) {
  constexpr IntVec2 Size{32, 16};
  constexpr int PicturesPerSecond = 10;
  VideoWriter writer(Size, PicturesPerSecond);
  for (ByteColor color : colors) {
    for (int i = 0; i < PicturesPerSecond; ++i) writer.Add(Picture(Size, color));
  }
  return writer.Finish();
}

bool LooksLike(ByteColor seen, ByteColor meant) {
  // Widened to int first, as differences of bytes would wrap. A channel of 100 matches 103 but not
  // 104.
  return glm::all(glm::lessThanEqual(glm::abs(glm::ivec4(seen) - glm::ivec4(meant)), glm::ivec4(3)));
}

}  // namespace engine
