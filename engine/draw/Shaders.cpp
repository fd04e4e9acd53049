#include "engine/draw/Shaders.h"

namespace engine {

namespace {

// Other things can be kept from being drawn over what has this material, see `RenderQueue`.
constexpr std::string_view MaskProperties = R"(
property float _Stencil;
property float _StencilOp;
property float _StencilComp;
)";

constexpr std::string_view ImageText = R"(
property texture _MainTex;
property color _Color = 1, 1, 1, 1;

vec4 Surface() { return _MainTex(Uv0.xy) * Tint * Multiplied(_Color); }
)";

// What belongs to the world takes on its light, which the game sets for all at once.
constexpr std::string_view LightText = R"(
property color _AmbientLight = 1, 1, 1, 1;
vec4 Lit(vec4 color) { return vec4(color.rgb * _AmbientLight.rgb, color.a); }
)";

constexpr std::string_view CardText = R"(
property texture _MainTex;
property color _Color = 1, 1, 1, 1;

vec4 Surface() { return Lit(_MainTex(Uv0.xy) * Tint * Multiplied(_Color)); }
)";

constexpr std::string_view SolidText = R"(
blending opaque;
property color _Color = 1, 1, 1, 1;

vec4 Surface() { return Lit(Tint * _Color); }
)";

// Uv0 holds the place in the texture (-2 for none), the corner radius, and the width of the outline or, below zero, how
// far the edge fades. Uv1 holds the place from the middle and half the size.
constexpr std::string_view ShapeText = R"(
property texture _MainTex;

vec4 Shape() {
  float radius = Uv0.z, line = Uv0.w;
  vec2 beyond = abs(Uv1.xy) - Uv1.zw + radius;
  float distance = length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0) - radius;
  float pixel = length(vec2(dFdx(distance), dFdy(distance)));
  if (line > 0.0) distance = abs(distance + line * 0.5) - line * 0.5;
  float cover = clamp(0.5 - distance / max(line < 0.0 ? -2.0 * line : pixel, 0.00001), 0.0, 1.0);
  if (line < 0.0) cover *= cover * (3.0 - 2.0 * cover);
  return (Uv0.x < -1.0 ? Tint : _MainTex(Uv0.xy) * Tint) * cover;
}
)";

// What is behind the interface, blurred. The colour covers it by `_Blending`.
constexpr std::string_view FrostedGlassText = R"(
property texture _Blurred;
property float _Blending;

vec4 Surface() {
  vec4 shape = Shape();
  return vec4(mix(_Blurred(ScreenPoint).rgb * shape.a, shape.rgb, _Blending), shape.a);
}
)";

constexpr std::string_view ShadowText = R"(
order -1;

vec4 Surface() {
  float light = min(dot(Uv0.xy, Uv0.xy), 1.0);
  return Tint * (1.0 - light) * (1.0 - light);
}
)";

constexpr std::string_view CopyText = R"(
blending opaque;
property texture _MainTex;

vec4 Surface() { return _MainTex(Uv0.xy); }
)";

// Mixes each pixel with those around it, `_Offset` pixels away.
constexpr std::string_view BlurText = R"(
blending opaque;
property texture _MainTex;
property float _Offset = 1;

vec4 Surface() {
  vec2 reach = (_Offset + 0.5) / vec2(textureSize(_MainTexPage, 0).xy);
  return 0.25 * (_MainTex(Uv0.xy + reach) + _MainTex(Uv0.xy - reach) +
                 _MainTex(Uv0.xy + vec2(reach.x, -reach.y)) + _MainTex(Uv0.xy + vec2(-reach.x, reach.y)));
}
)";

// The table is a row of square slices: red runs to the right and green upwards in each, blue from slice to slice.
constexpr std::string_view LookupTableText = R"(
blending opaque;
property texture _MainTex;
property texture _LutTex;
property vector _LutParams;
property float _LutIntensity;
property texture _FogTex;
property float _FogIntensity;
property color _FogColor;
property color _FogNightColor;
property float _NightMultiplier;

vec3 LookUp(vec3 color) {
  float slice = color.b * _LutParams.z, first = floor(slice);
  vec2 place = (color.rg * _LutParams.z + 0.5) * _LutParams.xy + vec2(first * _LutParams.y, 0.0);
  return mix(_LutTex(place).rgb, _LutTex(place + vec2(_LutParams.y, 0.0)).rgb, slice - first);
}

vec4 Surface() {
  vec4 color = _MainTex(Uv0.xy);
  if (_LutIntensity > 0.0) color.rgb = mix(color.rgb, LookUp(clamp(color.rgb, 0.0, 1.0)), _LutIntensity);
  vec4 fog = mix(_FogColor, _FogNightColor, _NightMultiplier) * _FogTex(Uv0.xy);
  return vec4(mix(color.rgb, fog.rgb, fog.a * _FogIntensity), color.a);
}
)";

}  // namespace

Shaders::Shaders() {
  auto add = [this](std::string name, std::initializer_list<std::string_view> texts) {
    Add(New<Shader>(std::move(name), fmt::format("{}", fmt::join(texts, "\n"))));
  };
  add("Image", {ImageText, MaskProperties});
  add("Shape", {ShapeText, "vec4 Surface() { return Shape(); }"});
  add("Card", {LightText, CardText, MaskProperties});
  add("Solid", {LightText, SolidText, MaskProperties});
  add("GroundPaint", {"order -2;", LightText, ShapeText, "vec4 Surface() { return Lit(Shape()); }"});
  add("FrostedGlass", {ShapeText, FrostedGlassText});
  add("Shadow", {ShadowText});
  add("Copy", {CopyText});
  add("Blur", {BlurText});
  add("Tovnik2/Post/LookupTable", {LookupTableText});
}

void Shaders::Add(Ref<Shader> shader) {
  std::erase_if(_shaders, [&](auto& other) { return other->Name() == shader->Name(); });
  _shaders.push_back(std::move(shader));
}

Ref<Shader> Shaders::Find(std::string_view name) const {
  auto found = std::ranges::find(_shaders, name, [](auto& shader) { return std::string_view(shader->Name()); });
  return found == _shaders.end() ? nullptr : *found;
}

}  // namespace engine
