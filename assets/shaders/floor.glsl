// For large surfaces of few triangles that look like all toys: a software renderer fills them while the corners of what
// lies on them are worked out.
order -1;
include toy;

vec4 Surface() { return Toy(Tint.rgb); }
