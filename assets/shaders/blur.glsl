// A pass of a blur that leaves one picture of everything: with fewer places to look at, posts and stems come out double.
blending opaque;
property texture _MainTex;
// How far a pixel's colour runs, less half a pixel.
property float _Offset = 1;

vec4 Surface() {
  vec2 reach = (_Offset + 0.5) / vec2(textureSize(_MainTexPage, 0).xy);
  vec4 sum = vec4(0.0);
  for (int x = -1; x <= 1; ++x) {
    for (int y = -1; y <= 1; ++y) sum += _MainTex(Uv0.xy + vec2(x, y) * reach) * float((2 - abs(x)) * (2 - abs(y)));
  }
  return sum / 16.0;
}
