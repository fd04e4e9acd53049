// A band of light that crosses an image, however its sprite is cut.
property texture _MainTex;
// Where the band begins and ends, in parts of the image from its left, and how far it leans over.
property vector _Ramp = -0.8, -0.4, 0.4, 0;

vec4 Surface() {
  float place = Uv1.x - (Uv1.y - 0.5) * _Ramp.z;
  float share = clamp((place - _Ramp.x) / (_Ramp.y - _Ramp.x), 0.0, 1.0);
  return _MainTex(Uv0.xy) * Tint * smoothstep(0.0, 0.5, 0.5 - abs(share - 0.5));
}
