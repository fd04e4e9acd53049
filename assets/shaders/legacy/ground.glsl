// The land of the older town. Clover grows on its lawns, and winter covers all that nobody sweeps.
include toy;
property texture _Clover;
property float _Snow = 0;

const float CloverPitch = 9.0;

vec4 Clover() {
  vec2 place = WorldPoint.xz / CloverPitch, pixel = fwidth(place);
  float blur = log2(max(pixel.x, pixel.y) * float(textureSize(_CloverPage, 0).x));
  return textureLod(_CloverPage, vec3(fract(place), _CloverLayer), max(blur, 0.0));
}

vec4 Surface() {
  vec3 color = Tint.rgb;
  float isFlat = smoothstep(0.5, 0.8, normalize(Uv1.yzw).y), green = color.g - max(color.r, color.b);
  vec4 clover = Clover() * isFlat * smoothstep(0.03, 0.1, green);
  color = color * (1.0 - clover.a) + clover.rgb;

  // Lawns, sand and earth are warm; roads and water are not.
  vec2 drifts = sin(WorldPoint.xz * 0.31 + 1.3 * sin(WorldPoint.zx * 0.17));
  float warmth = max(Tint.r, Tint.g) - Tint.b, cold = Tint.b - Tint.r;
  float ice = smoothstep(0.3, 0.45, cold) * step(-0.4, WorldPoint.y);
  vec3 snow = mix(vec3(0.93, 0.96, 1.0), vec3(1.0), smoothstep(-0.3, 0.3, drifts.x * drifts.y));
  color = mix(color, snow, _Snow * isFlat * smoothstep(0.09, 0.2, warmth));
  color = mix(color, vec3(0.76, 0.91, 0.98), _Snow * isFlat * ice);
  // On the slopes of hills, grass shows through. The shrubs on their tops have only caps.
  float isHill = smoothstep(0.1, 0.5, WorldPoint.y) * (1.0 - smoothstep(3.7, 3.8, WorldPoint.y)) * (1.0 - isFlat) *
                 smoothstep(0.02, 0.06, green);
  color = mix(color, snow, _Snow * isHill * 0.75);
  return Toy(color);
}
