#pragma once

#include "engine/draw/CardObject.h"
#include "engine/draw/PropertyValues.h"

namespace engine {

struct ClipArea;

// What a program does beside colouring pixels.
enum class ProgramKind {
  Plain,
  Clipped,  // leaves out what is outside of a `ClipArea`
  Marking,  // covers what is more than half opaque, for masks
  Toy,      // for what has no ground, on which shadows and lamps would fall: `HasGround` tells its `Surface`
  // These look up the shadows that are thrown around here: `HasSunShadows`.
  Shadowed,
  ShadowedToy,
};

// How the corners of some kind of shape become what a shader's `Surface` reads. The text declares its inputs and has a
// function `vec3 Corner()`, which sets `Tint`, `Uv0`, `Uv1` and `Layer` and answers the place in the world. What it
// needs to know beside the corners is its array `uniform vec4 values[...]`.
struct VertexStage {
  std::string_view Text;
  // Whether it draws many triangles of a few pixels each; see `SkipEmptyHalves`.
  bool HasSmallTriangles = false;
};

// For `PackedVertex`.
extern const VertexStage PackedVertices;

// A shader as the graphics card runs it.
class ShaderProgram final : public Object {
 public:
  // A shader that the graphics card doesn't understand is logged, and what uses it isn't drawn.
  ShaderProgram(const Shader& shader, ProgramKind kind, const VertexStage& stage);
  ~ShaderProgram() override;

  bool IsFor(ProgramKind kind, const VertexStage& stage) const { return _kind == kind && &_stage == &stage; }
  bool IsOnCard() const { return !_life.expired(); }
  bool IsUsable() const { return _program != 0; }

  // From here on it is the one that draws. Of each property, the first value that is set counts.
  void Use(const Mat4& worldToPicture, const TexturePage& mainPage,
           std::initializer_list<const PropertyValues*> values) const;
  void SetClip(const ClipArea& clip) const;
  void SetStageValues(std::span<const Vec4> values) const;

 private:
  struct Place {
    Shader::Property Property;
    GLint Value;       // of a texture, its layer
    int PageUnit = 0;  // where a texture is bound; the main one is always at 0
  };

  GLint Find(const std::string& name) const { return glGetUniformLocation(_program, name.c_str()); }
  void SetTexture(const Place& place, const Ref<Texture>* texture) const;

  std::weak_ptr<void> _life = GraphicsLife();
  ProgramKind _kind;
  const VertexStage& _stage;
  GLuint _program = 0;
  GLint _worldToPicture = -1, _stageValues = -1, _worldToClip = -1, _clipBox = -1, _clipEdge = -1;
  std::vector<Place> _places;
};

}  // namespace engine
