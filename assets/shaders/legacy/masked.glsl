// An image that is seen only where a second sprite is.
include pair;
property vector _ImageArea;
property texture _MaskTex;
property vector _MaskArea;
property vector _MaskPlace;

vec4 Surface() {
  vec2 within = PlaceInSecond(_ImageArea, _MaskPlace);
  vec2 pixel = _MaskArea.xy + within * _MaskArea.zw;
  float shown = _MaskTex(pixel / vec2(textureSize(_MaskTexPage, 0).xy)).a;
  if (within != clamp(within, 0.0, 1.0)) shown = 0.0;
  return _MainTex(Uv0.xy) * Tint * shown;
}
