#pragma once

#include "engine/canvas/Graphic.h"

namespace engine {

// Shows a texture as it is, stretched to its rectangle: a video, a picture of the screen, an avatar from the net.
class RawImage final : public Graphic {
 public:
  void Fields(engine::Fields& f) override;
  void OnPopulateMesh(Geometry& mesh) override;

  Ref<Texture> MainTexture() const override { return _texture; }
  void SetTexture(Ref<Texture> texture) { _texture = std::move(texture); }

 private:
  Ref<Texture> _texture;
  // The part that is shown, from 0 to 1.
  Rect _uvRect{{0, 0}, {1, 1}};
};

}  // namespace engine
