// An image with a hole in the shape of a second sprite.
property texture _MainTex;
property vector _AtlasOffsetScale0;
property texture _SubtractTex;
property vector _AtlasOffsetScale1;
property vector _RectOffsetScale;

vec4 Surface() {
  // Images that are sliced or have no sprite say in their second coordinates where in the image a pixel is. In others,
  // these are the same as the first.
  vec2 place = Uv1.xy;
  if (Uv1 == Uv0 && _AtlasOffsetScale0.z > 0.0)
    place = (Uv0.xy * vec2(textureSize(_MainTexPage, 0).xy) - _AtlasOffsetScale0.xy) / _AtlasOffsetScale0.zw;
  vec2 within = (place - _RectOffsetScale.xy) / _RectOffsetScale.zw;

  vec2 pixel = _AtlasOffsetScale1.xy + within * _AtlasOffsetScale1.zw;
  float hole = _SubtractTex(pixel / vec2(textureSize(_SubtractTexPage, 0).xy)).a;
  if (within != clamp(within, 0.0, 1.0)) hole = 0.0;
  return _MainTex(Uv0.xy) * Tint * (1.0 - hole);
}
