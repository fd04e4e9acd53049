#include "engine/draw/StandardMaterials.h"

namespace engine {

namespace {

constexpr std::string_view ImageText = R"(
property texture _MainTex;
property color _Color = 1, 1, 1, 1;
property float _Stencil;
property float _StencilOp;
property float _StencilComp;

vec4 Surface() { return _MainTex(Uv0.xy) * Tint * Multiplied(_Color); }
)";

constexpr std::string_view ShapeText = R"(
property texture _MainTex;

// Uv0 holds the place in the texture (-2 for none), the corner radius, and the width of the outline or, below zero, of the blur.
// Uv1 holds the place from the middle and half the size.
vec4 Surface() {
  float radius = Uv0.z, line = Uv0.w;
  vec2 beyond = abs(Uv1.xy) - Uv1.zw + radius;
  float distance = length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0) - radius;
  float soft = length(vec2(dFdx(Uv1.x), dFdy(Uv1.x)));
  if (line > 0.0) distance = abs(distance + line * 0.5) - line * 0.5;
  if (line < 0.0) soft = -2.0 * line;
  float cover = clamp(0.5 - distance / soft, 0.0, 1.0);
  vec4 color = Uv0.x < -1.0 ? Tint : _MainTex(Uv0.xy) * Tint;
  return color * (line < 0.0 ? cover * cover * (3.0 - 2.0 * cover) : cover);
}
)";

constexpr std::string_view ShadowText = R"(
order -1;

vec4 Surface() {
  float light = min(dot(Uv0.xy, Uv0.xy), 1.0);
  return Tint * (1.0 - light) * (1.0 - light);
}
)";

constexpr std::string_view GroundText = R"(
blending opaque;

vec4 Surface() { return Tint; }
)";

Ref<Material> Make(std::string name, std::string_view text) {
  return New<Material>(New<Shader>(std::move(name), text));
}

}  // namespace

StandardMaterials::StandardMaterials()
    : Image(Make("Image", ImageText)),
      Shape(Make("Shape", ShapeText)),
      Shadow(Make("Shadow", ShadowText)),
      Ground(Make("Ground", GroundText)) {}

}  // namespace engine
