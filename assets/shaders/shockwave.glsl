// Bends a picture along rings that run outwards.
blending opaque;
property texture _MainTex;
property float _Aspect = 1;
// Of each: its middle from 0 to 1, how far it has come and how far it pushes the picture, in heights of that.
property vector _Wave0 = 0, 0, 0, 0;
property vector _Wave1 = 0, 0, 0, 0;
property vector _Wave2 = 0, 0, 0, 0;
property vector _Wave3 = 0, 0, 0, 0;

vec2 Push(vec4 wave) {
  const float Width = 0.07;
  vec2 way = (Uv0.xy - wave.xy) * vec2(_Aspect, 1.0);
  float far = length(way);
  float ring = max(1.0 - abs(far - wave.z) / Width, 0.0);
  return way / max(far, 0.001) * ring * ring * (3.0 - 2.0 * ring) * wave.w;
}

vec4 Surface() {
  vec2 push = Push(_Wave0) + Push(_Wave1) + Push(_Wave2) + Push(_Wave3);
  return _MainTex(Uv0.xy - push / vec2(_Aspect, 1.0));
}
