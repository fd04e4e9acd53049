// Stripes that wander around a region.
property color _Color;
property float _Opacity = 0;
property float _Time;

vec4 Surface() {
  vec3 normal = normalize(Uv1.yzw);
  float along = WorldPoint.x * normal.z - WorldPoint.z * normal.x;
  float way = along * 0.7 + WorldPoint.y * 1.2 - _Time * 0.6;
  float pixel = fwidth(way) + 0.0001;
  float stripe = clamp((0.25 - abs(fract(way) - 0.5)) / pixel + 0.5, 0.0, 1.0);
  return vec4(mix(vec3(1.0), _Color.rgb, stripe), 1.0) * 0.92 * _Opacity;
}
