// An image with a second sprite on it.
property texture _MainTex;
property vector _Sprite0ST;
property texture _SecondTex;
property vector _Sprite1ST;
property vector _RectST;
property color _Color1 = 0, 0, 0, 0;

vec4 Surface() {
  // Images that are sliced or have no sprite say in their second coordinates where in the image a pixel is. In others,
  // these are the same as the first.
  vec2 place = Uv1.xy;
  if (Uv1 == Uv0 && _Sprite0ST.z > 0.0) place = (Uv0.xy * vec2(textureSize(_MainTexPage, 0).xy) - _Sprite0ST.xy) / _Sprite0ST.zw;
  vec2 within = (place - _RectST.xy) / _RectST.zw;

  vec4 second = _SecondTex((_Sprite1ST.xy + within * _Sprite1ST.zw) / vec2(textureSize(_SecondTexPage, 0).xy));
  second *= Multiplied(_Color1) * Tint.a;
  if (within != clamp(within, 0.0, 1.0)) second = vec4(0.0);
  return _MainTex(Uv0.xy) * Tint * (1.0 - second.a) + second;
}
