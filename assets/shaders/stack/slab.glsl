// The slabs of the stacking game: enamel whose colour drifts with the height. Far below the top, they fade into the air.
include toy;
property vector _Eye;
// How high in the colours it is. One of a type with a colour of its own has that instead.
property float _Position = 0;
property color _Paint = 0, 0, 0, 0;
// The height of the tower, for all slabs alike.
property float _StackTop = 0;
property color _Air = 0.72, 0.88, 1, 1;

vec3 Tone(float at) {
  vec3 tones[8] = vec3[8](vec3(0.21, 0.78, 0.71), vec3(0.33, 0.70, 0.98), vec3(0.45, 0.53, 0.96), vec3(0.67, 0.50, 0.95),
                          vec3(0.98, 0.47, 0.68), vec3(1.0, 0.45, 0.40), vec3(1.0, 0.63, 0.30), vec3(1.0, 0.82, 0.27));
  float place = mod(at, 8.0);
  int first = int(place);
  return mix(tones[first], tones[(first + 1) % 8], fract(place));
}

vec4 Surface() {
  vec3 normal = normalize(Uv1.yzw), eye = normalize(_Eye.xyz - WorldPoint);
  vec3 color = mix(Tone(_Position), _Paint.rgb, _Paint.a) * Tint.rgb;
  float level = smoothstep(0.5, 1.0, normal.y);
  // A window's light on what is level, and the sky along the edges.
  float across = fract((WorldPoint.x * 0.8 - WorldPoint.z * 0.6 + 0.6) / 0.896) * 0.896 - 0.42;
  float streak = smoothstep(0.0, 0.02, 0.085 - abs(across)) + 0.7 * smoothstep(0.0, 0.02, 0.025 - abs(across - 0.16));
  float edge = 1.0 - max(dot(normal, eye), 0.0);
  float bend = smoothstep(0.3, 1.6, length(fwidth(Uv1.yzw)) / max(length(fwidth(WorldPoint)), 0.0001));
  float gleam = smoothstep(0.90, 0.99, dot(normal, normalize(eye + vec3(-0.2854, 0.7928, 0.5391))));
  color += level * (0.13 * streak * step(_StackTop - 0.45, WorldPoint.y) + 0.03);
  color += vec3(0.10, 0.12, 0.16) * edge * edge * edge + 0.4 * gleam * bend;
  vec4 lit = Toy(color);
  float fade = clamp((_StackTop - 1.6 - WorldPoint.y) / 3.2, 0.0, 1.0);
  return vec4(mix(lit.rgb, _Air.rgb, fade * fade * 0.9), 1.0);
}
