// A note in the colour of its lane, with the gloss of all toys. What was missed loses its colour.
include toy;
property vector _Eye;
property color _Color;
property float _Faded = 0;

vec4 Surface() {
  vec3 normal = normalize(Uv1.yzw), eye = normalize(_Eye.xyz - WorldPoint);
  float edge = 1.0 - max(dot(normal, eye), 0.0);
  float gleam = smoothstep(0.9, 0.98, dot(normal, normalize(eye + vec3(-0.2854, 0.7928, 0.5391))));
  vec3 color = 1.1 * Tint.rgb * _Color.rgb + vec3(0.13, 0.16, 0.2) * edge * edge * edge + 0.3 * gleam;
  vec3 pale = vec3(0.6, 0.55, 0.85) * (0.45 + 0.55 * dot(Tint.rgb, vec3(0.3, 0.6, 0.1)));
  return Toy(mix(color, pale, 0.85 * _Faded));
}
