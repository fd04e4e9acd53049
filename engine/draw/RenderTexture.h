#pragma once

#include "engine/draw/Texture.h"

namespace engine {

class Framebuffer;

// A texture that is drawn into: by a camera, or by `Blit`.
class RenderTexture final : public Texture {
 public:
  explicit RenderTexture(IntVec2 size, std::string name = "") : RenderTexture(size, std::move(name), false) {}
  ~RenderTexture() override;

  // What it shows now, for keeps. The copy has mipmaps.
  Ref<Texture> Copy() const;
  // What was drawn is lost.
  void Resize(IntVec2 size);

  // For what draws, while there is a graphics card.
  const Framebuffer& GetFramebuffer() const;

 protected:
  Ref<TexturePage> FindPage() const override;

 private:
  RenderTexture(IntVec2 size, std::string name, bool hasMipmaps);

  mutable std::unique_ptr<Framebuffer> _framebuffer;
};

class Material;

// Fills the target with the source, scaled to fit. With a material, the source is its main texture.
void Blit(const Texture& source, const RenderTexture& target, const Material* material = nullptr);

}  // namespace engine
