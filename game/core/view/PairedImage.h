#pragma once

#include "engine/canvas/Image.h"
#include "engine/draw/Shader.h"

namespace core {

// An image that tells its material of a second sprite and where that lies in it, so that a shader puts the two
// together. Images that were given the same material all show what the last of them told it.
class PairedImage : public Image {
 public:
  void Fields(engine::Fields& f) override;
  void OnPopulateMesh(Geometry& mesh) override;

  void SetSecondSprite(Ref<Sprite> sprite) { Change(_second, std::move(sprite)); }

 protected:
  // What the shader calls what it is told: the area of each sprite in pixels of its texture, and offset and size of the
  // second one as parts of the image.
  struct Properties {
    PropertyId FirstArea, SecondTexture, SecondArea, SecondPlace;
  };

  PairedImage(std::string_view shader, Properties properties);

  virtual void TellSecond(Material& material, const Sprite& second, Vec4 place);

  Ref<Material> UsualMaterial() const override { return _material; }
  bool IsCard() const override { return false; }

 private:
  Ref<Material> _material;
  Properties _properties;
  Ref<Sprite> _second;
  // In the space of the image, where its pivot is at (0, 0).
  Rect _secondRect;
};

}  // namespace core
