#pragma once

#include "engine/math/Vector.h"

struct hb_font_t;

namespace engine {

// What a glyph looks like, told as the distance from each pixel to the nearest edge of the glyph. One such picture is
// sharp at any size, and outlines and soft shadows can be drawn from it.
struct GlyphShape {
  static constexpr int PixelsPerEm = 48;
  // Distances are told up to so many pixels from an edge, on either side.
  static constexpr int Reach = 8;

  // Where the picture lies: pixels from the origin of the glyph to its lower left corner.
  IntVec2 Corner{0, 0};
  IntVec2 Size{0, 0};
  // Lowest row first. 0 is far outside, 255 deep inside, and the edge is half-way.
  std::vector<uint8_t> Distances;
};

// A glyph without ink, such as a space, has no size.
GlyphShape TraceGlyph(hb_font_t& font, uint32_t glyph);

}  // namespace engine
