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
};

// A shader as the graphics card runs it. Vertices come in world space and with the layer of the main texture.
class ShaderProgram final : public Object {
 public:
  // A shader that the graphics card doesn't understand is logged, and what uses it isn't drawn.
  ShaderProgram(const Shader& shader, ProgramKind kind);
  ~ShaderProgram() override;

  bool IsOnCard() const { return !_life.expired(); }
  bool IsUsable() const { return _program != 0; }

  // From here on it is the one that draws. Of each property, the first value that is set counts.
  void Use(const Mat4& worldToPicture, const TexturePage& mainPage,
           std::initializer_list<const PropertyValues*> values) const;
  void SetClip(const ClipArea& clip) const;

 private:
  struct Place {
    Shader::Property Property;
    GLint Value;       // of a texture, its layer
    int PageUnit = 0;  // where a texture is bound; the main one is always at 0
  };

  GLint Find(const std::string& name) const { return glGetUniformLocation(_program, name.c_str()); }
  void SetTexture(const Place& place, const Ref<Texture>* texture) const;

  std::weak_ptr<void> _life = GraphicsLife();
  GLuint _program = 0;
  GLint _worldToPicture = -1, _worldToClip = -1, _clipBox = -1, _clipEdge = -1;
  std::vector<Place> _places;
};

}  // namespace engine
