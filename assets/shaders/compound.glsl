// An image with a second sprite on it.
include pair;
property vector _Sprite0ST;
property texture _SecondTex;
property vector _Sprite1ST;
property vector _RectST;
property color _Color1 = 0, 0, 0, 0;

vec4 Surface() {
  vec2 within = PlaceInSecond(_Sprite0ST, _RectST);
  vec4 second = _SecondTex((_Sprite1ST.xy + within * _Sprite1ST.zw) / vec2(textureSize(_SecondTexPage, 0).xy));
  second *= Multiplied(_Color1) * Tint.a;
  if (within != clamp(within, 0.0, 1.0)) second = vec4(0.0);
  return _MainTex(Uv0.xy) * Tint * (1.0 - second.a) + second;
}
