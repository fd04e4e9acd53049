#include "engine/draw/StandardMaterials.h"

#include "engine/draw/Shaders.h"

namespace engine {

namespace {

Ref<Material> Make(std::string_view shader) { return New<Material>(The<Shaders>().Find(shader)); }

}  // namespace

StandardMaterials::StandardMaterials()
    : Image(Make("Image")),
      Shape(Make("Shape")),
      Card(Make("Card")),
      Solid(Make("Solid")),
      GroundPaint(Make("GroundPaint")),
      Shadow(Make("Shadow")),
      Copy(Make("Copy")) {}

}  // namespace engine
