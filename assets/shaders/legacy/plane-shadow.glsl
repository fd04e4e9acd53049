// The soft shadow of a plane, whose nose points upwards.
property color _Color = 0.24, 0.19, 0.52, 0.3;

float Bar(vec2 place, vec2 size) {
  vec2 beyond = abs(place) - size + min(size.x, size.y);
  return length(max(beyond, 0.0)) - min(size.x, size.y);
}

vec4 Surface() {
  vec2 place = Uv0.xy - 0.5;
  float body = Bar(place - vec2(0.0, 0.04), vec2(0.075, 0.38)), wings = Bar(place - vec2(0.0, 0.2), vec2(0.42, 0.08));
  float tail = Bar(place - vec2(0.0, -0.28), vec2(0.15, 0.045));
  return Multiplied(_Color) * (1.0 - smoothstep(-0.03, 0.03, min(min(body, wings), tail)));
}
