// An image with a hole in the shape of a second sprite.
include pair;
property vector _AtlasOffsetScale0;
property texture _SubtractTex;
property vector _AtlasOffsetScale1;
property vector _RectOffsetScale;

vec4 Surface() {
  vec2 within = PlaceInSecond(_AtlasOffsetScale0, _RectOffsetScale);
  vec2 pixel = _AtlasOffsetScale1.xy + within * _AtlasOffsetScale1.zw;
  float hole = _SubtractTex(pixel / vec2(textureSize(_SubtractTexPage, 0).xy)).a;
  if (within != clamp(within, 0.0, 1.0)) hole = 0.0;
  return _MainTex(Uv0.xy) * Tint * (1.0 - hole);
}
