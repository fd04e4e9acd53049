// The glass of a region's terminal. All that the region has come to lies in it, a layer for each kind.
include toy;
property vector _Progress = 0, 0, 0, 0;
// The heights at which it is empty and full.
property vector _Reach = 3, 6.75, 0, 0;
property color _Tovnik;
property color _Service;
property color _Exclusive;
property color _Glintra;

vec4 Surface() {
  float way = (WorldPoint.y - _Reach.x) / (_Reach.y - _Reach.x);
  float tovnik = _Progress.x, service = tovnik + _Progress.y, exclusive = service + _Progress.z;
  float full = exclusive + _Progress.w;
  vec3 layer = way < tovnik ? _Tovnik.rgb : way < service ? _Service.rgb : way < exclusive ? _Exclusive.rgb : _Glintra.rgb;
  // Brighter at its surface, and round like the glass.
  vec3 filling = mix(vec3(1.0), layer, smoothstep(0.0, 0.04, full - way)) * (0.92 + 0.14 * Uv1.w);
  vec4 filled = mix(Toy(filling), FromAfar(vec4(filling, 1.0)), 0.7 * _NightMultiplier);
  return mix(Toy(Tint.rgb), filled, clamp((full - way) / fwidth(way), 0.0, 1.0));
}
