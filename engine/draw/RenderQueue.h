#pragma once

#include "engine/draw/Geometry.h"

namespace engine {

class Camera;
class Material;
class Texture;

// Where something stands among all that is drawn, whatever kind of thing it is: first by layer, then by order, then the
// farther before the nearer. What is equal is drawn as it was added.
struct DrawOrder {
  int Layer = 0;
  int Order = 0;
  float Distance = 0;
};

// A rectangle outside of which nothing is drawn, in the plane of its `Place`. Its corners may be rounded, and within
// `Softness` from an edge, things fade out.
struct ClipArea {
  Rect Area;
  float CornerRadius = 0;
  Vec2 Softness{0, 0};
  Mat4 Place{1};
};

// Masks of any shape. A shape that opens a mask marks the pixels which it covers; what is drawn one level higher shows
// only there, until the same shape closes the mask. Masks may be nested up to 15 levels deep. Where a rectangle or a
// rounded one will do, a `ClipArea` costs less and has smooth edges.
enum class MaskStep : uint8_t { None, Open, Close };

// One thing to draw. What it points to must stay as it is until the picture is drawn.
struct DrawItem {
  const Geometry* Shape = nullptr;
  const Mat4* Place = nullptr;           // from the shape's space to the world; for an overlay, to the screen's pixels
  Material* Surface = nullptr;           // the plain one for images when there is none
  const Texture* MainTexture = nullptr;  // comes before that of the material
  Color Tint;                            // multiplies the colours of the vertices
  const ClipArea* Clip = nullptr;
  uint8_t MaskLevel = 0;  // how many masks it is within
  MaskStep Mask = MaskStep::None;
};

// Collects what one picture consists of, sorts it, and draws it in as few steps as the order allows: neighbours of the
// same material that don't overlap may change places.
class RenderQueue {
 public:
  // The camera that looks, or nothing for what lies on top of all cameras' pictures.
  const Camera* Viewer() const { return _viewer; }

  void Add(const DrawOrder& order, const DrawItem& item);

 private:
  const Camera* _viewer = nullptr;
};

}  // namespace engine
