// A soft shadow on the floor, as wide as its square.
property color _Color;

vec4 Surface() {
  float near = clamp(1.0 - 2.0 * length(Uv0.xy - 0.5), 0.0, 1.0);
  return vec4(_Color.rgb, 1.0) * (smoothstep(0.0, 0.55, near) * _Color.a);
}
