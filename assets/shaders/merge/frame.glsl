// A golden frame around a cell, and a glow that spreads from it, on a square that is larger than the cell.
property color _Color = 1, 0.78, 0.18, 1;
// Of the square, and half of the cell with its round corner.
property vector _Size = 1.6, 1.82, 0, 0;
property vector _Cell = 0.46, 0.57, 0.13, 0;

vec4 Surface() {
  vec2 beyond = abs(Uv0.xy - 0.5) * _Size.xy - _Cell.xy + _Cell.z;
  float outside = length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0) - _Cell.z;
  float pixel = fwidth(outside);
  float frame = smoothstep(0.04 + pixel, 0.04, abs(outside)), field = 0.4 * smoothstep(pixel, 0.0, outside);
  float glow = 0.6 * pow(clamp(1.0 - outside / 0.32, 0.0, 1.0), 3.0) * step(0.0, outside);
  return vec4(_Color.rgb, 1.0) * max(frame, max(field, glow));
}
