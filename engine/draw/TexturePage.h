#pragma once

#include "engine/draw/CardObject.h"
#include "engine/draw/Texture.h"

namespace engine {

// Textures of one size that lie on the graphics card as the layers of one object, so that they can be drawn together.
// It grows with its use.
class TexturePage final : public Object {
 public:
  TexturePage(IntVec2 size, const TextureOptions& options);

  bool Holds(IntVec2 size, const TextureOptions& options) const { return _size == size && _options == options; }
  bool HasRoom() const;
  bool IsUnused() const { return int(_free.size()) == _capacity; }
  int TakeLayer();
  void GiveBackLayer(int layer) { _free.push_back(layer); }

  void Write(int layer, Picture picture);
  // Makes it transparent, which is much quicker than writing such a picture.
  void Clear(int layer);
  void WritePart(int layer, IntVec2 corner, const Picture& part);
  Picture Read(int layer) const;
  // After something was drawn into it.
  void UpdateMipmaps();

  const CardTexture& OnCard() const { return *_texture; }

 private:
  void Grow(int layers);

  IntVec2 _size;
  TextureOptions _options;
  int _levels = 1;
  int _capacity = 0;
  std::vector<int> _free;
  std::unique_ptr<CardTexture> _texture;
};

}  // namespace engine
