// Water in the colour of its model. Glints come and go on what is blue of it, and fade before they would turn to noise.
order -1;
include toy;
property float _Time;

vec4 Surface() {
  // Across the picture, and down it. Shallows lie a little higher, and are not to break what the camera sees go over their edge.
  vec2 place = vec2(WorldPoint.z - WorldPoint.x + _Time * 0.15, WorldPoint.z + WorldPoint.x - 1.685 * WorldPoint.y) * vec2(0.19, 0.3);
  float pixel = fwidth(place.y);
  place.x += fract(floor(place.y) * 0.618);
  vec2 luck = fract(sin(dot(floor(place), vec2(12.99, 78.23))) * vec2(437.5, 281.3));
  vec2 fromGlint = fract(place) - 0.25 - 0.5 * luck;
  fromGlint.y -= 1.6 * fromGlint.x * fromGlint.x;
  float life = abs(fract(_Time * 0.16 + luck.x * 7.0) * 2.0 - 1.0);
  float inside = life * 0.058 - length(fromGlint * vec2(0.33, 1.0));
  float glint = clamp(inside / pixel + 0.5, 0.0, 1.0) * life * (1.0 - smoothstep(0.06, 0.22, pixel));
  return Toy(mix(Tint.rgb, vec3(0.85, 0.97, 1.0), 0.6 * glint * step(Tint.r, Tint.b)));
}
