#pragma once

#include "engine/draw/RenderQueue.h"
#include "engine/draw/Texture.h"

namespace engine {

class Framebuffer;

// What this room keeps on the graphics card for everything that draws. It comes with the graphics context and goes with
// it.
class Device final {
 public:
  Device();
  ~Device();

  // Nothing while there is no graphics context.
  static Device* Current();

  // A page with room for one more texture of this kind.
  Ref<TexturePage> PageFor(IntVec2 size, const TextureOptions& options);
  int MostLayers() const { return _mostLayers; }
  // How often it looks at each pixel: as the quality asks, or less. Some virtual machines' cards look only once.
  int Samples() const;

  // Stands in for a texture that isn't there.
  const Texture& White() const { return *_white; }

  // Where a picture of this size is drawn with smooth edges, before it is copied to where it belongs.
  const Framebuffer& SmoothBuffer(IntVec2 size, int samples);

  // Whether the processor stands in for a graphics card.
  bool IsSoftware() const { return _isSoftware; }
  // Whether it should do without what can hardly be seen, as the processor stands in for a graphics card and the screen
  // has no more lines than a usual monitor: a point is little more than one pixel then. Phones held upright have two or
  // three, so pictures in their resolution show what they would.
  bool IsSparing() const;
  // A software renderer fills pixels on threads of its own, which idle until they are handed what has been drawn. This
  // lets them begin while the game's thread goes on with more triangles. A graphics card is left alone.
  void StartFilling() const;

  RenderQueue& BlitQueue() { return _blitQueue; }

 private:
  friend std::weak_ptr<void> GraphicsLife();

  std::shared_ptr<void> _life;
  int _mostLayers = 0;
  int _mostSamples = 0;
  bool _isSoftware;
  std::vector<Ref<TexturePage>> _pages;
  Ref<Texture> _white;
  std::vector<std::unique_ptr<Framebuffer>> _smoothBuffers;
  RenderQueue _blitQueue;
};

}  // namespace engine
