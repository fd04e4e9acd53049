// The cells that decors can be put on. It is white by night too, as the player works with it.
order -1;
property color _Color = 1, 1, 1, 0.7;
// Beside each line, so that it also shows on sand and snow.
property color _RimColor = 0.24, 0.19, 0.52, 0.14;
property float _SetupMode = 0;

vec4 Surface() {
  vec2 pixel = fwidth(WorldPoint.xz), fromLine = 0.5 - abs(fract(WorldPoint.xz) - 0.5);
  vec2 lines = clamp((0.03 - fromLine) / pixel + 0.5, 0.0, 1.0);
  vec2 rims = clamp((0.08 - fromLine) / pixel + 0.5, 0.0, 1.0);
  float line = max(lines.x, lines.y), rim = max(rims.x, rims.y);
  return (Multiplied(_Color) * max(line, 0.09) + Multiplied(_RimColor) * (rim - line)) * _SetupMode;
}
