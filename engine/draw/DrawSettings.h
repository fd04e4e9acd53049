#pragma once

#include "engine/draw/Material.h"

// What all that draws tells the graphics card in the same way.
namespace engine {

// The masks of the canvas count in the lower half of the stencil; the upper half is for materials.
constexpr int MaskBits = 0x0f, MaterialBits = 0xf0;

// Also whether it hides what is drawn behind it later.
void UseBlending(Blending blending);

// For small triangles with smooth edges and no mask. A software renderer colours blocks of four by four pixels, and
// both halves of one even if a triangle touches only one of them, unless a pixel may still be given up after it was
// coloured and the stencil may change with it. So it is told that both might happen, which takes an eighth off the
// filling.
void SkipEmptyHalves();

// Things of the town can keep others from being drawn over them, by values of their materials: a number to write or to
// compare with, what to do with it (2 writes it), and how to compare (from 1, never, to 8, always).
struct MaterialMask {
  int Number, Comparison;
  bool Writes;

  explicit MaterialMask(const Material& material);

  void Use() const;
  // What is drawn from here on leaves its mark.
  void Write() const;
};

}  // namespace engine
