#pragma once

#include "engine/draw/CardObject.h"
#include "engine/math/Color.h"

namespace engine {

class TexturePage;

// Something that can be drawn into, with depth and masks.
class Framebuffer final {
 public:
  // Draws into the first layer of a page.
  Framebuffer(IntVec2 size, const TexturePage& page);
  // Takes several samples of each pixel, for smooth edges. It can only be copied from.
  Framebuffer(IntVec2 size, int samples);

  IntVec2 Size() const { return _size; }
  int Samples() const { return _samples; }
  bool IsOnCard() const { return _buffer.IsThere(); }

  void Use() const;
  void Clear(Color color) const;
  void ClearMasks() const;
  void CopyTo(const Framebuffer& target) const;
  // With black bars so high above and below it.
  void CopyToWindow(IntVec2 size, int margin) const;

 private:
  void AddDepth();

  IntVec2 _size;
  int _samples = 0;
  CardFramebuffer _buffer;
  CardRenderbuffer _color, _depth;
};

}  // namespace engine
