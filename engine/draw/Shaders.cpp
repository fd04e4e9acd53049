/*
 * Holds the texts of the built-in shaders and the list in which a shader is found by its name. The
 * constructor turns each text into a `Shader` and hands it to `Add`, which keeps at most one of
 * each name; `Find` searches the same list. Each text needs a `Surface` to be whole, so that of
 * the lookup table is joined with one of two ends before a shader is made from it.
 */
#include "engine/draw/Shaders.h"

namespace engine {

namespace {

// `CardText` has the same product inside `Lit`, so a change to how the colours are multiplied
// belongs in both.
constexpr std::string_view ImageText = R"(
include mask;
property texture _MainTex;
property color _Color = 1, 1, 1, 1;

vec4 Surface() { return _MainTex(Uv0.xy) * Tint * Multiplied(_Color); }
)";

constexpr std::string_view CardText = R"(
include light;
include mask;
property texture _MainTex;
property color _Color = 1, 1, 1, 1;

vec4 Surface() { return Lit(_MainTex(Uv0.xy) * Tint * Multiplied(_Color)); }
)";

// There is no `_MainTex` to read here: before the light, `Tint` and `_Color` alone decide the
// colour.
constexpr std::string_view SolidText = R"(
blending opaque;
include light;
include mask;
property color _Color = 1, 1, 1, 1;

vec4 Surface() { return Lit(Tint * _Color); }
)";

constexpr std::string_view ShapeText = R"(
include shape;
vec4 Surface() { return Shape(); }
)";

// What is behind the interface, blurred. The colour covers it by `_Blending`.
constexpr std::string_view FrostedGlassText = R"(
include shape;
property texture _Blurred;
property float _Blending;

vec4 Surface() {
  vec4 shape = Shape();
  return vec4(mix(_Blurred(ScreenPoint).rgb * shape.a, shape.rgb, _Blending), shape.a);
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

vec3 LookUp(vec3 color) {
  float slice = color.b * _LutParams.z, first = floor(slice);
  vec2 place = (color.rg * _LutParams.z + 0.5) * _LutParams.xy + vec2(first * _LutParams.y, 0.0);
  return mix(_LutTex(place).rgb, _LutTex(place + vec2(_LutParams.y, 0.0)).rgb, slice - first);
}

vec4 Graded() {
  vec4 color = _MainTex(Uv0.xy);
  return vec4(mix(color.rgb, LookUp(clamp(color.rgb, 0.0, 1.0)), _LutIntensity), color.a);
}
)";

// Closes `LookupTableText`, which stops at `Graded` and has no `Surface`; `FogEnd` is the other
// way to close it.
constexpr std::string_view ClearEnd = "vec4 Surface() { return Graded(); }\n";

// One of its own, as a software renderer reads textures also where a condition forbids it.
constexpr std::string_view FogEnd = R"(
property texture _FogTex;
property float _FogIntensity;
property color _FogColor;
property color _FogNightColor;
property float _NightMultiplier;

vec4 Surface() {
  vec4 color = Graded(), fog = mix(_FogColor, _FogNightColor, _NightMultiplier) * _FogTex(Uv0.xy);
  return vec4(mix(color.rgb, fog.rgb, fog.a * _FogIntensity), color.a);
}
)";

}  // namespace

Shaders::Shaders() {
  constexpr std::pair<const char*, std::string_view> Texts[] = {
      {"Image", ImageText},
      {"Shape", ShapeText},
      {"Card", CardText},
      {"Solid", SolidText},
      {"FrostedGlass", FrostedGlassText},
      {"Copy", CopyText},
      {"Blur", BlurText},
  };
  for (auto& [name, text] : Texts) Add(New<Shader>(name, text));
  // Both ends call `Graded`, so the table comes before the fog. With `_LutParams.z` at 31, a blue
  // of 0.5 gives slice 15.5: slices 15 and 16 are mixed in equal parts. A blue of 1 gives exactly
  // 31, and the slice after it has no weight.
  Add(New<Shader>("Tovnik2/Post/LookupTable", fmt::format("{}{}", LookupTableText, FogEnd)));
  Add(New<Shader>("LookupTableWithoutFog", fmt::format("{}{}", LookupTableText, ClearEnd)));
}

void Shaders::Add(Ref<Shader> shader) {
  // This has to come before the move below, as it reads the name from `shader`, which must not be
  // empty. With the old one gone first, a name is never in the list twice.
  std::erase_if(_shaders, [&](auto& other) { return other->Name() == shader->Name(); });
  _shaders.push_back(std::move(shader));
}

// Names must match exactly. A shader that was handed out earlier isn't exchanged when `Add`
// replaces it in the list; only later searches get the new one.
Ref<Shader> Shaders::Find(std::string_view name) const {
  auto found = std::ranges::find(_shaders, name, [](auto& shader) { return std::string_view(shader->Name()); });
  return found == _shaders.end() ? nullptr : *found;
}

}  // namespace engine
