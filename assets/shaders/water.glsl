// Still water under the sun: thin glints wander over it.
order -3;
include light;
property color _Color;
property color _Glint = 1, 1, 1, 0.55;
property float _Time;

vec4 Surface() {
  vec2 place = WorldPoint.xz * vec2(0.7, 1.3);
  place += 0.6 * sin(place.yx * vec2(0.9, 0.7) + _Time * vec2(0.4, -0.3));
  float wave = sin(place.x * 1.3 + _Time * 0.3) * sin(place.y * 2.3 - _Time * 0.4);
  float glint = smoothstep(0.8, 0.84, wave) * smoothstep(0.95, 0.91, wave) + 0.25 * smoothstep(0.2, 0.8, -wave);
  return Lit(vec4(mix(_Color.rgb, _Glint.rgb, glint * _Glint.a), 1.0));
}
