// Mud that has dried and cracked.
order -1;
include toy;

vec4 Surface() {
  // Ditches lie a little higher, and are not to break what the camera sees go over their edge.
  vec2 place = (WorldPoint.xz - 0.8427 * WorldPoint.y) * 0.55;
  float pixel = fwidth(place.y);
  place += 0.5 * abs(fract(place.yx * vec2(0.43, 0.61)) - 0.5) + 0.9 * abs(fract(place.yx * 0.17) - 0.5);
  place.x += fract(floor(place.y) * 0.618);
  vec2 fromCrack = 0.5 - abs(fract(place) - 0.5);
  float crack = clamp((0.025 - min(fromCrack.x, fromCrack.y)) / pixel + 0.5, 0.0, 1.0);
  float clod = fract(dot(floor(place), vec2(0.377, 0.713)));
  float shade = crack * (1.0 - smoothstep(0.05, 0.25, pixel)) + 0.2 * clod;
  return Toy(Tint.rgb * mix(vec3(1.0), vec3(0.92, 0.86, 0.84), shade));
}
