// The glass of a district's gauge, which fills with gold from the bottom.
include toy;
property float _TerminalLevel = 0;
// The heights at which it is empty and full.
property vector _Reach = 0.7, 2.3, 0, 0;
property color _Gold = 1, 0.76, 0.16, 1;

vec4 Surface() {
  float depth = mix(_Reach.x, _Reach.y, _TerminalLevel) - WorldPoint.y;
  vec3 gold = mix(vec3(1.0, 0.96, 0.7), _Gold.rgb, smoothstep(0.03, 0.12, depth)) * (0.92 + 0.14 * Uv1.w);
  vec4 filled = mix(Toy(gold), FromAfar(vec4(gold, 1.0)), _NightMultiplier);
  return mix(Toy(Tint.rgb), filled, clamp(depth / fwidth(depth), 0.0, 1.0));
}
