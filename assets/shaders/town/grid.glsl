// The cells that decors can be put on. It is white by night too, as the player works with it.
order -1;
property color _Color = 1, 1, 1, 0.5;
property float _SetupMode = 0;

vec4 Surface() {
  vec2 pixel = fwidth(WorldPoint.xz), fromLine = 0.5 - abs(fract(WorldPoint.xz) - 0.5);
  vec2 lines = clamp((0.03 - fromLine) / pixel + 0.5, 0.0, 1.0);
  return Multiplied(_Color) * max(max(lines.x, lines.y), 0.12) * _SetupMode;
}
