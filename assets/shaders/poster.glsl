// A billboard. Its poster opens in slats over what the model shows there, and is lit by itself at night.
order 1;
include light;
property texture _PosterMap;
property float _Transition = 0;
property float _NightMultiplier;

vec4 Surface() {
  vec4 poster = _PosterMap(Uv0.xy);
  float isOpen = step(abs(fract(Uv0.x * 8.0) - 0.5) * 2.0 + 0.001, _Transition * 1.002);
  return mix(Lit(poster), FromAfar(poster), 0.8 * _NightMultiplier) * isOpen;
}
