#pragma once

#include "engine/canvas/LayoutGroup.h"
#include "engine/math/Rect.h"

namespace ui::zorvik {

// A piece of an area that was cut up: its full share, and the part of that which is left for what is in it.
struct Tile {
  enum class SplitOrientation {
    Horizontal,  // one below the other, the uppermost first
    Vertical,    // side by side, the left one first
  };

  Rect Canvas, Frame;

  explicit Tile(Rect area) : Canvas(area), Frame(area) {}
  Tile(Rect canvas, Rect frame) : Canvas(canvas), Frame(frame) {}

  // Cuts the canvas. The frames lie inside the padding, this far apart; they are of one size unless each has a weight.
  // A single piece is the whole canvas, whatever the padding.
  std::vector<Tile> Split(int count, SplitOrientation orientation, float spacing, const Padding& padding = {},
                          std::vector<float> weights = {}) const;
};

Rect ApplyPadding(const Rect& area, const Padding& padding);

}  // namespace ui::zorvik
