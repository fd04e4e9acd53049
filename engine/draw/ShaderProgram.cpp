/*
 * Builds the programs that draw a shader's surface and hands them their values. The vertex text is
 * a head, the stage's `Corner` and a `main`; the surface text is a head, the declared properties,
 * the shader's body and an end chosen by the kind. The constructor compiles both, then notes where
 * each used property lives. To draw, `Use` comes first, as `SetStageValues` and `SetClip` write to
 * whichever program is in use. Faults in the text are logged and leave the program at 0.
 */
#include "engine/draw/ShaderProgram.h"

#include "engine/base/Log.h"
#include "engine/draw/Device.h"
#include "engine/draw/RenderQueue.h"
#include "engine/draw/TexturePage.h"

namespace engine {

// A stage supplies `Corner`, which returns the place in the world and fills `Tint`, `Uv0`, `Uv1`
// and `Layer` for the surface. Opacity is multiplied into the tint here, as `Surface` is expected
// to return colours of that form.
const VertexStage PackedVertices{R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 tint;
layout(location = 2) in vec4 uv0;
layout(location = 3) in vec4 uv1;
layout(location = 4) in float layer;
vec3 Corner() {
  Tint = vec4(tint.rgb * tint.a, tint.a);
  Uv0 = uv0;
  Uv1 = uv1;
  Layer = layer;
  return position;
}
)"};

namespace {

// Without `centroid`, smooth edges take the colours of thin triangles from beside them, which speckles.
constexpr std::string_view VertexHead = R"(#version 300 es
uniform mat4 worldToPicture;
centroid out vec4 Tint;
out vec4 Uv0;
out vec4 Uv1;
out vec3 WorldPoint;
out vec3 PicturePoint;
flat out float Layer;
)";

// x, y and w travel undivided, and `ScreenPoint` divides them for each pixel, which keeps it right
// on slanted surfaces. With x = 5 and w = 10 it gives 0.5 * 0.5 + 0.5 = 0.75. The haze reads w as
// the distance.
constexpr std::string_view VertexEnd = R"(
void main() {
  WorldPoint = Corner();
  gl_Position = worldToPicture * vec4(WorldPoint, 1.0);
  PicturePoint = gl_Position.xyw;
}
)";

constexpr std::string_view SurfaceHead = R"(#version 300 es
precision highp float;
precision highp sampler2DArray;
centroid in vec4 Tint;
in vec4 Uv0;
in vec4 Uv1;
in vec3 WorldPoint;
in vec3 PicturePoint;
flat in float Layer;
out vec4 pixel;
vec4 Multiplied(vec4 color) { return vec4(color.rgb * color.a, color.a); }
#define ScreenPoint (PicturePoint.xy / PicturePoint.z * 0.5 + 0.5)
)";

constexpr std::string_view PlainEnd = "void main() { pixel = Surface(); }\n";

// There are no such pixels, but the graphics card doesn't know that; see `SkipEmptyHalves`.
constexpr std::string_view SmallTrianglesEnd =
    "void main() { if (gl_FragCoord.x < 0.0) discard; pixel = Surface(); }\n";

// Each area is a box in its own plane: its middle and half size in `clipBox`, and the softness of
// both directions, corner radius and opacity in `clipEdge`. A point 5 units inside an edge with a
// softness of 10 keeps half its colour. The hard edge is smoothed over about one pixel, measured
// by how fast the place changes across the screen.
constexpr std::string_view ClippedEnd = R"(
uniform mat4 worldToClip[2];
uniform vec4 clipBox[2];
uniform vec4 clipEdge[2];
float Inside(mat4 worldToClip, vec4 box, vec4 edge) {
  vec2 point = (worldToClip * vec4(WorldPoint, 1.0)).xy;
  vec2 beyond = abs(point - box.xy) - box.zw;
  vec2 corner = beyond + edge.z;
  float distance = length(max(corner, 0.0)) + min(max(corner.x, corner.y), 0.0) - edge.z;
  vec2 fade = clamp(-beyond / max(edge.xy, 0.0001), 0.0, 1.0);
  float cover = clamp(0.5 - distance / length(vec2(dFdx(point.x), dFdy(point.x))), 0.0, 1.0);
  return cover * fade.x * fade.y * edge.w;
}
void main() {
  pixel = Surface() * Inside(worldToClip[0], clipBox[0], clipEdge[0]) * Inside(worldToClip[1], clipBox[1], clipEdge[1]);
}
)";

// A discarded pixel leaves nothing in the stencil either, so the mark takes the shape of what is
// at least half opaque.
constexpr std::string_view MarkingEnd = R"(
void main() {
  if (Surface().a < 0.5) discard;
  pixel = vec4(0.0);
}
)";

// Clipped and marking programs keep their own end even if the stage has small triangles.
std::string_view EndOf(ProgramKind kind, const VertexStage& stage) {
  if (kind == ProgramKind::Clipped) return ClippedEnd;
  if (kind == ProgramKind::Marking) return MarkingEnd;
  return stage.HasSmallTriangles && Device::Current()->IsSoftware() ? SmallTrianglesEnd : PlainEnd;
}

void BindPage(int unit, const TexturePage& page) {
  glActiveTexture(GL_TEXTURE0 + unit);
  glBindTexture(GL_TEXTURE_2D_ARRAY, page.OnCard());
  // Unit 0 is made active again, so that a later bind that names no unit doesn't replace this
  // page.
  glActiveTexture(GL_TEXTURE0);
}

// Textures are read a little sharper than the graphics card would by itself, which suits small pictures of things.
std::string DeclarationsOf(const Shader& shader) {
  // A property `_PosterMap` becomes a sampler `_PosterMapPage` and a function `_PosterMap(uv)`,
  // which is why shaders read a texture by calling its name. Textures are layers of a shared page,
  // so {1} says which layer to read. The -0.5 picks a more detailed level, and doubled braces come
  // out as single ones.
  constexpr const char* Reading =
      "uniform sampler2DArray {0}Page;\nvec4 {0}(vec2 uv) {{ return texture({0}Page, vec3(uv, {1}), -0.5); }}\n";
  std::string text;
  for (auto& property : shader.Properties()) {
    const std::string& name = property.Id.Name();
    switch (property.Kind) {
      case PropertyKind::Float: text += fmt::format("uniform float {};\n", name); break;
      case PropertyKind::Color:
      case PropertyKind::Vector: text += fmt::format("uniform vec4 {};\n", name); break;
      case PropertyKind::Texture:
        // What is drawn brings the main texture, so its layer travels with the vertices.
        if (&property == shader.FindFirst(PropertyKind::Texture)) {
          text += fmt::format(Reading, name, "Layer");
        } else {
          text += fmt::format("uniform float {}Layer;\n", name) + fmt::format(Reading, name, name + "Layer");
        }
    }
  }
  return text;
}

// Attaches a stage to the program.
void Compile(GLuint program, GLenum stage, const std::string& text) {
  GLuint compiled = glCreateShader(stage);
  const char* start = text.c_str();
  glShaderSource(compiled, 1, &start, nullptr);
  glCompileShader(compiled);
  glAttachShader(program, compiled);
  // This only marks the shader for deletion; it lives as long as it is attached, so its status and
  // log can still be read below.
  glDeleteShader(compiled);

  GLint isGood = 0;
  glGetShaderiv(compiled, GL_COMPILE_STATUS, &isGood);
  if (isGood) return;
  std::string faults(4096, '\0');
  glGetShaderInfoLog(compiled, GLsizei(faults.size()), nullptr, faults.data());
  // `c_str` cuts the text at its first zero and drops the unused rest of the buffer.
  throw ShaderError(faults.c_str());
}

GLuint Link(const Shader& shader, ProgramKind kind, const VertexStage& stage) {
  GLuint program = glCreateProgram();
  try {
    Compile(program, GL_VERTEX_SHADER, fmt::format("{}{}{}", VertexHead, stage.Text, VertexEnd));
    Compile(program, GL_FRAGMENT_SHADER,
            fmt::format("{}{}{}#line 1\n{}\n{}", SurfaceHead,
                        fmt::format("const bool HasSunShadows = {}, HasSmoothShadows = {}, HasGround = {};\n",
                                    kind == ProgramKind::Shadowed || kind == ProgramKind::ShadowedToy,
                                    !Device::Current()->IsSparing(),
                                    kind != ProgramKind::Toy && kind != ProgramKind::ShadowedToy),
                        DeclarationsOf(shader), shader.Body(), EndOf(kind, stage)));
    glLinkProgram(program);
    GLint isGood = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &isGood);
    if (!isGood) throw ShaderError("Its properties are more than the graphics card takes");
    return program;
  } catch (const ShaderError& error) {
    Log::Error("Shader '{}' can't be used: {}", shader.Name(), error.what());
    // Deleting the program also frees the stages that were attached before the fault. The 0 tells
    // the constructor to stop.
    glDeleteProgram(program);
    return 0;
  }
}

}  // namespace

ShaderProgram::ShaderProgram(const Shader& shader, ProgramKind kind, const VertexStage& stage)
    : _kind(kind), _stage(stage), _program(Link(shader, kind, stage)) {
  if (!_program) return;
  // `glUniform1i` below writes to the program in use.
  glUseProgram(_program);
  _worldToPicture = Find("worldToPicture");
  _stageValues = Find("values");
  _worldToClip = Find("worldToClip");
  _clipBox = Find("clipBox");
  _clipEdge = Find("clipEdge");
  int unit = 0;
  for (auto& property : shader.Properties()) {
    const std::string& name = property.Id.Name();
    bool isTexture = property.Kind == PropertyKind::Texture;
    GLint value = Find(isTexture ? name + "Page" : name);
    // What it declares without using it costs nothing, except that the main texture is always there.
    if (value < 0 && !(isTexture && unit == 0)) continue;
    if (!isTexture) {
      _places.push_back({property, value});
      continue;
    }
    // The first texture takes unit 0 even if the surface never reads it, in which case its place
    // is -1 and OpenGL ignores the call. Otherwise the next texture would get unit 0, and `Use`
    // would take it for the main one.
    glUniform1i(value, unit);
    _places.push_back({property, Find(name + "Layer"), unit++});
  }
}

ShaderProgram::~ShaderProgram() {
  if (IsOnCard()) glDeleteProgram(_program);
}

// The sources in `values` go from strongest to weakest: for each property the first that has it
// wins, null sources are skipped, and the shader's default comes last.
void ShaderProgram::Use(const Mat4& worldToPicture, const TexturePage& mainPage,
                        std::initializer_list<const PropertyValues*> values) const {
  glUseProgram(_program);
  glUniformMatrix4fv(_worldToPicture, 1, GL_FALSE, &worldToPicture[0].x);
  auto firstSet = [&](auto get) {
    for (auto* source : values) {
      if (auto* value = source ? get(*source) : nullptr) return value;
    }
    // A null pointer of the type that `get` returns; inside `decltype` nothing is called or read.
    return decltype(get(**values.begin()))(nullptr);
  };

  for (auto& place : _places) {
    PropertyId id = place.Property.Id;
    if (place.Property.Kind == PropertyKind::Texture) {
      // Unit 0 is left out, as the main page comes from the caller and its layer from the
      // vertices.
      if (place.PageUnit > 0) SetTexture(place, firstSet([id](auto& source) { return source.GetTexture(id); }));
      continue;
    }
    const Vec4* numbers = firstSet([id](auto& source) { return source.Numbers(id); });
    if (!numbers) numbers = &place.Property.Default;
    if (place.Property.Kind == PropertyKind::Float) {
      glUniform1f(place.Value, numbers->x);
    } else {
      glUniform4fv(place.Value, 1, &numbers->x);
    }
  }
  BindPage(0, mainPage);
}

void ShaderProgram::SetTexture(const Place& place, const Ref<Texture>* texture) const {
  // A texture that is missing, or set to nothing, is read as white, which leaves a colour
  // multiplied by it as it is.
  auto [page, layer] = (texture && *texture ? **texture : Device::Current()->White()).GetPlace();
  BindPage(place.PageUnit, *page);
  glUniform1f(place.Value, float(layer));
}

// The stage's text must declare the array `values`. The span must not be empty, as its first entry
// is read.
void ShaderProgram::SetStageValues(std::span<const Vec4> values) const {
  glUniform4fv(_stageValues, GLsizei(values.size()), &values.front().x);
}

// The shader multiplies by two areas in any case. Without an outer one, a box from -1e6 to 1e6 in
// the same plane takes its place.
void ShaderProgram::SetClip(const ClipArea& clip) const {
  std::array<Mat4, 2> worldToClip;
  std::array<Vec4, 2> boxes, edges;
  const ClipArea everywhere{.Area = {Vec2(-1e6f), Vec2(2e6f)}, .Place = clip.Place};
  int i = 0;
  for (auto* area : {&clip, clip.Outer ? clip.Outer : &everywhere}) {
    Vec2 center = area->Area.Center(), half = area->Area.Size * 0.5f;
    // Brings a point of the world into the area's own plane; `affineInverse` is right only for a
    // matrix without perspective.
    worldToClip[i] = glm::affineInverse(area->Place);
    boxes[i] = Vec4(center, half);
    // The radius is held to half the shorter side, as in `RoundedRect::Corners`: 100 by 30 with a
    // radius of 20 gets 15.
    edges[i] = Vec4(area->Softness, std::min({area->CornerRadius, half.x, half.y}), area->Opacity);
    ++i;
  }
  glUniformMatrix4fv(_worldToClip, 2, GL_FALSE, &worldToClip[0][0].x);
  glUniform4fv(_clipBox, 2, &boxes[0].x);
  glUniform4fv(_clipEdge, 2, &edges[0].x);
}

}  // namespace engine
