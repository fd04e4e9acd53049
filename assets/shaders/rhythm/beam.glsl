// The light of a lane: strongest where it ends, gone at its top.
property color _Color;
property float _Opacity = 1;

vec4 Surface() { return vec4(_Color.rgb, 1.0) * (smoothstep(1.0, 0.1, Uv0.y) * _Opacity); }
