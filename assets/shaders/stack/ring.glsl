// The light that spreads from a slab which has landed perfectly: a frame around it, on a square that is twice as wide.
blending over;
property texture _MainTex;
// Its sides are x and z.
property vector _SizeStack = 1, 1, 1, 1;
property float _lightBoxOpacity = 1;

vec4 Surface() {
  vec2 beyond = abs(Uv0.xy - 0.5) * 2.0 - _SizeStack.xz * 0.5 + 0.06;
  float distance = length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0) - 0.06;
  float line = smoothstep(0.05, 0.02, abs(distance - 0.05)), glow = 0.6 * exp(-max(distance, 0.0) * 7.0) * step(0.0, distance);
  return vec4(1.0) * clamp(line + glow, 0.0, 1.0) * _lightBoxOpacity;
}
