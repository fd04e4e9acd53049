// A hatched field with a light rim, as bright by night as by day. It shows through whatever stands on it.
property color _Color;
property float _Opacity = 1;

vec4 Surface() {
  gl_FragDepth = 0.0;
  vec2 beyond = abs(Uv0.xy - 0.5) - 0.4;
  float outside = length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0) - 0.1;
  float pixel = fwidth(outside);
  float rim = smoothstep(-0.035 - pixel, -0.035, outside);
  float stripe = smoothstep(0.2, 0.3, abs(fract((WorldPoint.x - WorldPoint.z) * 0.9) - 0.5));
  vec4 field = vec4(_Color.rgb, 1.0) * mix(0.55, 0.8, stripe);
  return mix(field, vec4(1.0), rim) * smoothstep(0.0, -pixel, outside) * _Opacity;
}
