// A free spot for a building: a soft tile with a bright rim and a plus, as bright by night as by day.
order -1;
property color _Color;
property float _Opacity = 1;

float Box(vec2 place, vec2 size, float radius) {
  vec2 beyond = abs(place) - size + radius;
  return length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0) - radius;
}

vec4 Surface() {
  vec2 place = Uv0.xy - 0.5;
  float pixel = fwidth(place.x) + 0.0001;
  float tile = Box(place, vec2(0.5), 0.12);
  // The camera looks along the tile's diagonal, where an upright plus would be a cross.
  vec2 seen = vec2(place.x + place.y, place.x - place.y) * 0.7071;
  float plus = min(Box(seen, vec2(0.17, 0.035), 0.03), Box(seen, vec2(0.035, 0.17), 0.03));
  float white = max(clamp(0.5 + (tile + 0.045) / pixel, 0.0, 1.0), clamp(0.5 - plus / pixel, 0.0, 1.0));
  vec4 color = mix(vec4(_Color.rgb, 1.0) * 0.62, vec4(1.0), white);
  return color * clamp(0.5 - tile / pixel, 0.0, 1.0) * _Opacity;
}
