/*
 * Renders single frames with rlottie and turns its pixels into a Picture, with the rows in reverse
 * order and the opacity divided out of the colours. The constructor throws if the text can't be
 * parsed, so Paint can count on an animation.
 */
#include "engine/vector/VectorPainter.h"

#include <rlottie.h>

#include "engine/vector/VectorAnimation.h"

namespace engine {

namespace {

// The painter's pixels are ARGB, with the opacity multiplied in.
ByteColor StraightColor(uint32_t pixel) {
  uint32_t alpha = pixel >> 24;
  auto channel = [&](int shift) {
    // Rounds to the nearest: 64 at an alpha of 128 gives (16320 + 64) / 128 = 128. An alpha of 0
    // must not get here.
    return uint8_t(std::min(255u, (((pixel >> shift) & 255) * 255 + alpha / 2) / alpha));
  };
  return {channel(16), channel(8), channel(0), uint8_t(alpha)};
}

}  // namespace

VectorPainter::VectorPainter(const VectorAnimation& animation)
    : _animation(rlottie::Animation::loadFromData(animation.Text(), "", "", false)) {
  if (!_animation) throw VectorAnimationError("its shapes can't be read");
}

VectorPainter::~VectorPainter() = default;

Picture VectorPainter::Paint(int frame, IntVec2 size) {
  Picture picture(size);
  std::vector<uint32_t> pixels(picture.Pixels.size());
  _animation->renderSync(frame, rlottie::Surface(pixels.data(), size.x, size.y, size.x * sizeof(uint32_t)));
  for (int y = 0; y < size.y; ++y) {
    const uint32_t* from = &pixels[size_t(size.y - 1 - y) * size.x];
    ByteColor* to = &picture.At(0, y);
    for (int x = 0; x < size.x; ++x) {
      // Fully transparent pixels stay as the new picture has them; they would divide by zero.
      if (from[x] >> 24) to[x] = StraightColor(from[x]);
    }
  }
  return picture;
}

}  // namespace engine
