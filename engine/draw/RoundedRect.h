#pragma once

#include "engine/draw/Geometry.h"

namespace engine {

class Sprite;

// A rectangle with round corners, a pill, a disc, a ring or a soft shadow. It is crisp at any size, as the material
// `StandardMaterials::Shape` works it out for each pixel.
struct RoundedRect {
  Rect Area;
  float CornerRadius = 0;
  // Only a line of this width along the inside of the edge.
  float LineWidth = 0;
  // How far the edge fades out, outwards as much as inwards.
  float Blur = 0;
  // What it shows, if not its colour alone.
  const Sprite* Picture = nullptr;
  ByteColor Tint{255, 255, 255, 255};
  // The edge is smoothed over a pixel, which is at most this large.
  float PixelSize = 1;

  // In the order in which `Geometry::AddQuad` takes them.
  std::array<Vertex, 4> Corners() const;
};

}  // namespace engine
