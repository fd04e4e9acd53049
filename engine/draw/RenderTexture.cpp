/*
 * Gives a texture a framebuffer to be drawn into, made when first asked for and dropped on a
 * change of size. `Blit` fills such a texture from another: by a direct copy if both are render
 * textures of one size and no material is given, else by drawing a rectangle through the device's
 * own queue. `Copy` builds on it.
 */
#include "engine/draw/RenderTexture.h"

#include "engine/draw/Device.h"
#include "engine/draw/Framebuffer.h"
#include "engine/draw/Material.h"
#include "engine/draw/RenderQueue.h"
#include "engine/draw/StandardMaterials.h"
#include "engine/draw/TexturePage.h"

namespace engine {

namespace {

// A size of 0 by 9000 becomes 1 by 8192.
IntVec2 Usable(IntVec2 size) { return glm::clamp(size, IntVec2(1), IntVec2(Picture::LongestSide)); }

}  // namespace

RenderTexture::RenderTexture(IntVec2 size, std::string name, bool hasMipmaps)
    : Texture(Usable(size), {.Mipmaps = hasMipmaps}, std::move(name)) {}

RenderTexture::~RenderTexture() = default;

void RenderTexture::Resize(IntVec2 size) {
  if (Usable(size) == Size()) return;
  // The framebuffer was made for the old page and size, so it goes before the picture is replaced.
  _framebuffer = nullptr;
  SetPicture(Picture(Usable(size)));
}

Ref<Texture> RenderTexture::Copy() const {
  auto copy = Adopt(new RenderTexture(Size(), Name(), true));
  // Without a device there is nothing to copy from, and the result has only the size and name.
  if (!Device::Current()) return copy;
  copy->TakePlace();
  Blit(*this, *copy);
  // Smaller levels are made from the full one, so this must follow the copying.
  copy->GetPlace().Page->UpdateMipmaps();
  return copy;
}

Ref<TexturePage> RenderTexture::FindPage() const { return New<TexturePage>(Size(), Options()); }

const Framebuffer& RenderTexture::GetFramebuffer() const {
  TexturePage* page = GetPlace().Page;
  if (!_framebuffer || !_framebuffer->IsOnCard()) _framebuffer = std::make_unique<Framebuffer>(Size(), *page);
  return *_framebuffer;
}

void Blit(const Texture& source, const RenderTexture& target, const Material* material) {
  if (!Device::Current()) return;
  // A software renderer copies much faster than it draws.
  auto* picture = dynamic_cast<const RenderTexture*>(&source);
  if (!material && picture && picture->Size() == target.Size()) {
    return picture->GetFramebuffer().CopyTo(target.GetFramebuffer());
  }
  // With the identity as matrix, -1 to 1 spans the whole target. The queue keeps pointers to both
  // constants until `Finish`.
  static const Geometry WholePicture = [] {
    Geometry geometry;
    geometry.AddRect({{-1, -1}, {2, 2}}, {{0, 0}, {1, 1}});
    return geometry;
  }();
  static const Mat4 AsItStands(1);
  if (!material) material = The<StandardMaterials>().Copy.Get();
  RenderQueue& queue = Device::Current()->BlitQueue();
  queue.Begin(AsItStands);
  queue.Add({}, {.Shape = &WholePicture, .Place = &AsItStands, .Surface = material, .MainTexture = &source});
  queue.Finish(target.GetFramebuffer());
}

}  // namespace engine
