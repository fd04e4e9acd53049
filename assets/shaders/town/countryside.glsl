// The open land: what is green of it has lighter and darker meadows.
order -1;
include toy;

vec4 Surface() {
  vec2 place = WorldPoint.xz * 0.17;
  place += 0.9 * sin(place.yx * vec2(1.31, 0.83));
  vec2 waves = sin(place);
  float height = waves.x * waves.y, edge = fwidth(height);
  float meadow = smoothstep(-edge, edge, height - 0.35) - smoothstep(-edge, edge, -height - 0.45);
  return Toy(Tint.rgb + vec3(0.045, 0.03, 0.01) * meadow * step(Tint.r, Tint.g));
}
