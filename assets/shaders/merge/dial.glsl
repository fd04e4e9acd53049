// The dial of something that takes a while: it fills clockwise from the top.
property float _Progress = 0;
property color _Color = 0.36, 0.65, 0.97, 1;

vec4 Surface() {
  vec2 place = Uv0.xy - 0.5;
  float radius = length(place), pixel = fwidth(radius);
  float passed = step(fract(atan(place.x, place.y) / 6.2831853), _Progress);
  vec3 field = mix(vec3(0.89, 0.9, 0.97), _Color.rgb, passed);
  return vec4(mix(field, vec3(1.0), smoothstep(0.39 - pixel, 0.39, radius)), 1.0) * smoothstep(0.5, 0.5 - pixel, radius);
}
