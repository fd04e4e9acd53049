// Somebody's picture. Behind one that is see-through lies its own ground, and not the face for those who have none.
property texture _MainTex;
property color _Ground;

vec4 Surface() {
  vec4 picture = _MainTex(Uv0.xy);
  return vec4(picture.rgb + _Ground.rgb * (1.0 - picture.a), 1.0) * Tint.a;
}
