// Clouds are light all through.
include light;
blending opaque;
property texture _MainTex;

vec4 Surface() {
  float light = 0.45 * smoothstep(-0.9, 0.9, dot(normalize(Uv1.yzw), vec3(-0.2854, 0.7928, 0.5391))) + 0.55;
  return vec4(mix(mix(vec3(0.78, 0.85, 1.0), vec3(1.0), light), vec3(0.80, 0.91, 1.0), 0.2), 1.0);
}
