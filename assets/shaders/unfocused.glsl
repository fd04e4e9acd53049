// A picture that runs out of focus.
property texture _MainTex;
// How far its colours run, in points of a screen that is 812 high.
property float _Offset = 0;

vec4 Surface() {
  // A handful of places on a disc, each read from a smaller copy whose pixels fill the gaps between them.
  const int Places = 24;
  vec2 size = vec2(textureSize(_MainTexPage, 0).xy);
  // On a screen that was turned meanwhile it is cut off rather than squeezed.
  vec2 shown = 1.0 / (abs(vec2(dFdx(Uv0.x), dFdy(Uv0.y))) * size);
  vec2 place = 0.5 + (Uv0.xy - 0.5) * shown / max(shown.x, shown.y);
  float reach = _Offset * size.y / 812.0;
  float level = log2(max(reach * 0.5, 1.0));
  vec4 sum = vec4(0.0);
  for (int i = 0; i < Places; ++i) {
    float angle = float(i) * 2.39996;
    vec2 way = vec2(cos(angle), sin(angle)) * sqrt((float(i) + 0.5) / float(Places));
    sum += textureLod(_MainTexPage, vec3(place + way * reach / size, Layer), level);
  }
  return sum / float(Places) * Tint;
}
