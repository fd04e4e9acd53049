#pragma once

#include "engine/draw/Renderer.h"

namespace engine {

// A piece of land: a block with round corners and a soft rim, which lies around its object's place with its top at the
// height of the object. Light from the upper left shades its sides.
class GroundBlock final : public Renderer {
 public:
  GroundBlock();

  // From left to right and from near to far.
  Vec2 Size{10, 10};
  float CornerRadius = 1;
  // How far it reaches down, and how much of its edge is rounded off.
  float Depth = 1;
  float Rim = 0.2f;
  engine::Color Color;
  engine::Color SideColor{0.7f, 0.55f, 0.4f, 1};

  void Fields(engine::Fields& f) override;
  // To be called when one of the fields was changed by code.
  void OnFieldsSet() override;
  Bounds LocalBounds() const override;

 private:
  void AddTo(RenderQueue& queue) override;
  void Build();

  Geometry _shape;
};

// Something flat on the ground with round corners: a path, a square, a puddle, or the shade around a block of land.
class GroundPatch final : public Renderer {
 public:
  GroundPatch();

  Vec2 Size{10, 10};
  float CornerRadius = 1;
  // How far the edge fades out.
  float Blur = 0;
  engine::Color Color;

  void Fields(engine::Fields& f) override;
  void OnFieldsSet() override;
  Bounds LocalBounds() const override;

 private:
  void AddTo(RenderQueue& queue) override;

  Geometry _shape;
};

}  // namespace engine
