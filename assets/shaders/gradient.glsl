// Runs from one colour to another across all of an image, however its sprite is cut.
property texture _MainTex;
property color _From;
property color _To;
// From the first colour to the second, in parts of the image.
property vector _Way = 0, 1, 0, 0;

vec4 Surface() {
  float share = dot(Uv1.xy - 0.5, _Way.xy) / dot(_Way.xy, _Way.xy) + 0.5;
  return _MainTex(Uv0.xy) * Tint * Multiplied(mix(_From, _To, clamp(share, 0.0, 1.0)));
}
