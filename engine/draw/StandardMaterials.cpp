/*
 * Makes the shared materials once, each from the shader of the same name, and a soft dot whose
 * pixels are computed.
 */
#include "engine/draw/StandardMaterials.h"

#include "engine/draw/Shaders.h"

namespace engine {

namespace {

Ref<Material> Make(std::string_view shader) { return New<Material>(The<Shaders>().Find(shader)); }

}  // namespace

Ref<Texture> MakeDisc(float (*opacityAt)(float)) {
  constexpr int Size = 128;
  Picture disc({Size, Size});
  for (int y = 0; y < Size; ++y) {
    for (int x = 0; x < Size; ++x) {
      // Measured from the middle of each pixel, so the first and last lie evenly at -0.992 and
      // 0.992. The corners are about 1.4 away: `opacityAt` must have an answer beyond 1.
      disc.At(x, y) = ToBytes({1, 1, 1, opacityAt(glm::length((Vec2(x, y) + 0.5f) * 2.0f / float(Size) - 1.0f))});
    }
  }
  return New<Texture>(std::move(disc));
}

StandardMaterials::StandardMaterials()
    : Image(Make("Image")),
      Shape(Make("Shape")),
      Card(Make("Card")),
      Solid(Make("Solid")),
      Copy(Make("Copy")),
      Dot(MakeDisc([](float out) { return 1 - glm::smoothstep(0.8f, 1.0f, out); })) {}

}  // namespace engine
