// Three colours from the bottom of the picture to its top, lighter in the middle, whatever it is drawn on.
property color _Top = 1, 1, 1, 1;
property color _Middle = 1, 1, 1, 1;
property color _Bottom = 1, 1, 1, 1;

vec4 Surface() {
  float height = ScreenPoint.y * 2.0;
  vec4 color = mix(mix(_Bottom, _Middle, min(height, 1.0)), _Top, max(height - 1.0, 0.0));
  return mix(color, vec4(1.0), 0.3 * (1.0 - smoothstep(0.1, 0.6, length(ScreenPoint.xy - 0.5))));
}
