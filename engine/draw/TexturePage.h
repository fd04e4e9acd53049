#pragma once

#include "engine/draw/CardObject.h"
#include "engine/draw/Texture.h"

namespace engine {

// Textures of one size that lie on the graphics card as the layers of one object, so that they can be drawn together.
// It grows with its use, but only when it is drawn from, as each time costs a copy of all that it holds.
class TexturePage final : public Object {
 public:
  TexturePage(IntVec2 size, const TextureOptions& options);

  bool Holds(IntVec2 size, const TextureOptions& options) const { return _size == size && _options == options; }
  bool HasRoom() const;
  bool IsUnused() const { return int(_free.size()) == _count; }
  // False when the graphics context that it was made for has ended.
  bool IsThere() const { return !_texture || _texture->IsThere(); }
  int TakeLayer();
  void GiveBackLayer(int layer) { _free.push_back(layer); }

  void Write(int layer, Picture picture);
  // Makes it transparent, which is much quicker than writing such a picture.
  void Clear(int layer);
  void WritePart(int layer, IntVec2 corner, const Picture& part);
  Picture Read(int layer) const;
  // After something was drawn into it.
  void UpdateMipmaps();

  // With all that was written.
  const CardTexture& OnCard() const;

 private:
  void Grow(int layers) const;
  void Upload(int layer, Picture picture) const;

  IntVec2 _size;
  TextureOptions _options;
  int _levels = 1;
  // Layers that were ever taken, and those of them that were given back.
  int _count = 0;
  std::vector<int> _free;

  mutable int _capacity = 0;
  mutable std::unique_ptr<CardTexture> _texture;
  mutable std::vector<std::pair<int, Picture>> _written;
};

}  // namespace engine
