// A soft glow around the middle of a square, white at its heart.
property color _Color;

vec4 Surface() {
  float near = max(1.0 - 2.0 * length(Uv0.xy - 0.5), 0.0);
  float glow = near * near * (3.0 - 2.0 * near);
  return vec4(mix(_Color.rgb, vec3(1.0), glow * 0.8), 1.0) * min(glow * 1.5, 1.0);
}
