// The ground of a district and its tiles, with the shadows and lamps of the town's lightmap.
include toy;
property texture _Lightmap;
// How far the district is completed. While there is something to collect its lamps pulse, and `_GlintraColor` is 1.
property float _GlowIntensity = 0;
property float _GlintraColor = 0;
property color _PulseColor = 1, 0.8, 0.2, 1;
property color _LampColor = 1, 0.7, 0.2, 1;

// A district has so many pixels of the lightmap, and so many units with its gap.
const float Pixels = 256.0, Pitch = 36.0;
// The lightmap shows what the camera sees at the height 0, which is this much farther for each unit of height.
const float Slant = 0.8427;

// Both white, which is there without a lightmap, and clear, where it has no district, mean neither shadow nor lamp.
vec2 ShadowAndLamps() {
  vec2 pixel = ((WorldPoint.xz - Slant * WorldPoint.y) / Pitch + 0.5) * Pixels;
  vec2 place = 0.5 + pixel / vec2(textureSize(_LightmapPage, 0).xy);
  vec4 baked = textureLod(_LightmapPage, vec3(place, _LightmapLayer), 0.0);
  return (baked.a - baked.rg) * clamp(Uv1.x, 0.0, 1.0);
}

// Lamps glow in the palest of the warm colours. Water, windows, signs and rainbows keep theirs.
float IsLamp() { return step(0.95, Uv0.r) * step(0.65, min(Uv0.g, Uv0.b)); }

vec4 Surface() {
  vec2 baked = ShadowAndLamps();
  vec4 ground = GroundLight();
  vec3 lamps = _LampColor.rgb * baked.y * (0.85 + 0.15 * _GlowIntensity);
  ground = vec4(ground.rgb + lamps * (1.0 - ground.rgb), max(ground.a, baked.x));
  return Toy(mix(Tint.rgb, _PulseColor.rgb, IsLamp() * _GlintraColor * _GlowIntensity), ground);
}
