#include "engine/draw/ShaderParts.h"

#include "engine/draw/Shader.h"

namespace engine {

namespace {

// The game sets the light for all at once, and each camera its haze; see `Haze`.
constexpr std::string_view LightText = R"(
property color _AmbientLight = 1, 1, 1, 1;
property color _HazeColor;
property color _SkyColor;
property vector _HazeReach;
float Haze() {
  float haze = clamp((PicturePoint.z - _HazeReach.x) * _HazeReach.y, 0.0, 1.0);
  return haze * haze * (3.0 - 2.0 * haze);
}
vec4 FromAfar(vec4 color) {
  vec3 sky = mix(_HazeColor.rgb, _SkyColor.rgb, smoothstep(_HazeReach.z, 1.0, ScreenPoint.y));
  return vec4(mix(color.rgb, sky * color.a, Haze()), color.a);
}
vec4 Lit(vec4 color) { return FromAfar(vec4(color.rgb * _AmbientLight.rgb, color.a)); }
)";

// Uv0 holds the glow at night, with its strength multiplied in, and Uv1.x how much of the ground's light falls here:
// lamps in its colour, shadows in its opacity. What is darker than these has darker ones.
//
// `Above` tells how much of the sun's map around a place is higher: of the four nearest texels, the nearest one
// counting most, or of a square four times as large, which leaves no stairs at the edges of shadows. They are fetched
// one by one, as a software renderer takes twice as long to read a texture smoothly.
constexpr std::string_view ToyText = R"(
blending opaque;
include light;
include mask;
property texture _MainTex;
property texture _GroundLight;
property float _NightMultiplier;
property color _ShadowColor = 0.24, 0.19, 0.52, 1;
property texture _SunMap;
property texture _SoftSunMap;
property vector _SunMapX;
property vector _SunMapY;
property vector _SunMapHeight;
property vector _SunShade;
vec4 GroundLight() { return HasGround ? _GroundLight(ScreenPoint) * clamp(Uv1.x, 0.0, 1.0) : vec4(0.0); }
float SunMapAt(ivec3 texel) { return texelFetch(_SunMapPage, texel, 0).r; }
vec4 AboveAt(ivec3 texel, float height) {
  vec4 reach = vec4(SunMapAt(texel), SunMapAt(texel + ivec3(1, 0, 0)), SunMapAt(texel + ivec3(0, 1, 0)),
                    SunMapAt(texel + ivec3(1, 1, 0)));
  return clamp((reach - height) * _SunShade.z * 8.0 - 0.25, 0.0, 1.0);
}
float Above(vec2 place, float height) {
  const float Across = HasSmoothShadows ? 4.0 : 2.0;
  vec2 spot = clamp(place * _SunShade.w - (Across - 1.0) * 0.5, 0.0, _SunShade.w - Across);
  vec2 part = fract(spot), rest = 1.0 - part;
  ivec3 texel = ivec3(spot, _SunMapLayer);
  vec4 above = AboveAt(texel, height);
  if (!HasSmoothShadows) return dot(above, vec4(rest.x, part.x, rest.x, part.x) * vec4(rest.yy, part.yy));
  return (dot(above, vec4(rest.x * rest.y, rest.y, rest.x, 1.0)) +
          dot(AboveAt(texel + ivec3(2, 0, 0), height), vec4(rest.y, part.x * rest.y, 1.0, part.x)) +
          dot(AboveAt(texel + ivec3(0, 2, 0), height), vec4(rest.x, 1.0, rest.x * part.y, part.y)) +
          dot(AboveAt(texel + ivec3(2, 2, 0), height), vec4(1.0, part.x, part.y, part.x * part.y))) / 9.0;
}
vec2 ShadowAndGap() {
  vec3 normal = normalize(Uv1.yzw);
  vec4 point = vec4(WorldPoint + normal * 0.1, 1.0);
  vec2 place = vec2(dot(point, _SunMapX), dot(point, _SunMapY)), beside = abs(place - 0.5);
  float height = max(dot(point, _SunMapHeight), 0.0);
  float gap = smoothstep(0.0, 1.2, (_SoftSunMap(place).r - height) * _SunShade.z);
  float shadow = Above(place, height) * smoothstep(0.0, 0.35, dot(normal, vec3(-0.2854, 0.7928, 0.5391)));
  return vec2(shadow, gap) * _SunShade.xy * (1.0 - smoothstep(0.42, 0.5, max(beside.x, beside.y)));
}
vec4 Toy(vec3 color, vec4 ground) {
  if (HasSunShadows) {
    vec2 shade = ShadowAndGap();
    ground.a = max(ground.a, shade.x);
    color *= mix(vec3(1.0), vec3(0.62, 0.51, 0.76), shade.y);
  }
  vec4 glow = Uv0 * _NightMultiplier;
  color = mix(color, _ShadowColor.rgb * min(color.g * 3.0, 1.0), ground.a * (1.0 - 0.4 * _NightMultiplier));
  vec3 lamps = ground.rgb * _NightMultiplier * (color * 0.6 + 0.25);
  return FromAfar(vec4((color * _AmbientLight.rgb + lamps) * (1.0 - glow.a) + glow.rgb, 1.0));
}
vec4 Toy(vec3 color) { return Toy(color, GroundLight()); }
)";

// Uv0 holds the place in the texture (-2 for none), the corner radius, and the width of the outline or, below zero, how
// far the edge fades. Uv1 holds the place from the middle and half the size.
constexpr std::string_view ShapePart = R"(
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

// Takes the area of the first sprite in pixels of its texture, and that of the second one in parts of the image. Images
// that are sliced or have no sprite say in Uv1 where in the image a pixel is. In others it is the same as Uv0.
constexpr std::string_view PairText = R"(
property texture _MainTex;
vec2 PlaceInSecond(vec4 first, vec4 second) {
  vec2 place = Uv1.xy;
  if (Uv1 == Uv0 && first.z > 0.0) place = (Uv0.xy * vec2(textureSize(_MainTexPage, 0).xy) - first.xy) / first.zw;
  return (place - second.xy) / second.zw;
}
)";

constexpr std::string_view MaskText = R"(
property float _Stencil;
property float _StencilOp;
property float _StencilComp;
)";

constexpr std::pair<std::string_view, std::string_view> Parts[] = {
    {"light", LightText}, {"toy", ToyText}, {"shape", ShapePart}, {"pair", PairText}, {"mask", MaskText},
};

}  // namespace

std::string_view ShaderPart(std::string_view name) {
  auto part = std::ranges::find(Parts, name, [](auto& entry) { return entry.first; });
  if (part == std::end(Parts)) throw ShaderError(fmt::format("There is nothing to include that is called '{}'", name));
  return part->second;
}

}  // namespace engine
