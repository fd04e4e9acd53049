// A picture in the colours of an old photograph, for what nobody has seen yet.
property texture _MainTex;

vec4 Surface() {
  vec4 picture = _MainTex(Uv0.xy) * Tint;
  float light = dot(picture.rgb, vec3(0.3, 0.59, 0.11));
  return vec4(mix(vec3(0.45, 0.35, 0.28), vec3(1.0, 0.93, 0.8), light / max(picture.a, 0.01)) * picture.a, picture.a) * 0.55;
}
