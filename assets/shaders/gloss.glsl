// For toys that one wants to touch: smooth plastic with the sky along its edges, and a gleam only where it bends.
include toy;
property vector _Eye;
property float _Gloss = 1;
// Takes the colours away, for what can't be used now.
property float _Faded = 0;
// Whether a finger holds it, which shows as a white edge.
property float _Held = 0;

vec4 Surface() {
  vec3 normal = normalize(Uv1.yzw), eye = normalize(_Eye.xyz - WorldPoint);
  float edge = 1.0 - max(dot(normal, eye), 0.0);
  float bend = smoothstep(0.3, 1.6, length(fwidth(Uv1.yzw)) / max(length(fwidth(WorldPoint)), 0.0001));
  float gleam = smoothstep(0.93, 0.99, dot(normal, normalize(eye + vec3(-0.2854, 0.7928, 0.5391))));
  vec3 color = Tint.rgb + _Gloss * (vec3(0.13, 0.16, 0.2) * edge * edge * edge + 0.35 * gleam * bend);
  // What is whiter than white would shine through shadows.
  color = min(color, 1.0);
  color = mix(color, vec3(1.0), 0.8 * _Held * smoothstep(0.55, 0.8, edge));
  vec3 pale = vec3(0.87, 0.84, 1.0) * (0.62 + 0.38 * dot(color, vec3(0.3, 0.6, 0.1)));
  return Toy(mix(color, pale, 0.75 * _Faded));
}
