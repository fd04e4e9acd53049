#pragma once

#include "engine/draw/Texture.h"

namespace engine {

class ShaderProgram;
enum class ProgramKind;
struct VertexStage;

// The text of a shader that can't be used, with the place of the fault.
class ShaderError : public BadData {
 public:
  using BadData::BadData;
};

// The name of a shader's property as a number. Where a property is set often, keep its id in a static constant.
class PropertyId {
 public:
  PropertyId(std::string_view name);
  PropertyId(const char* name) : PropertyId(std::string_view(name)) {}
  PropertyId(const std::string& name) : PropertyId(std::string_view(name)) {}

  const std::string& Name() const;
  int Index() const { return _index; }

  bool operator==(const PropertyId&) const = default;

 private:
  int _index;
};

enum class PropertyKind { Float, Color, Vector, Texture };

// How what is drawn meets what is there already.
enum class Blending {
  Opaque,    // replaces it, and hides what comes behind
  Over,      // covers it by its opacity
  Additive,  // brightens it
};

// How a surface turns the values of its properties into pixels. The text declares each property with its default;
// `Surface` gives the colour of a pixel, with opacity multiplied in:
//
//     blending over;
//     property texture _PosterMap;
//     property float _Transition = 0;
//     property color _Color = 1, 1, 1, 1;
//
//     vec4 Surface() {
//       return _PosterMap(Uv0.xy) * Tint * _Color * (1.0 - _Transition);
//     }
//
// A texture is read by calling its name. The first texture is the main one, which what is drawn may replace by its own
// (a sprite does); the first colour is the main colour. `Tint`, `Uv0` and `Uv1` come from the vertices, `WorldPoint` is
// the place in the world and `ScreenPoint` the one in the picture, from 0 to 1. `order -1;` has the shader drawn before
// all others of the same sorting order, and `include light;` takes in a text that shaders share, see ShaderParts.h. Who
// declares `property float _Time;` gets the game's time.
class Shader final : public Object {
 public:
  struct Property {
    PropertyId Id;
    PropertyKind Kind;
    Vec4 Default;
  };

  Shader(std::string name, std::string_view text);

  const std::string& Name() const { return _name; }
  Blending GetBlending() const { return _blending; }
  int Order() const { return _order; }
  const std::vector<Property>& Properties() const { return _properties; }
  // Nothing when the shader has no such property.
  const Property* Find(PropertyId id) const;
  const Property* FindFirst(PropertyKind kind) const;

  // The text without its declarations, line for line.
  const std::string& Body() const { return _body; }

  // For what draws, while there is a graphics card.
  const ShaderProgram& ProgramFor(ProgramKind kind, const VertexStage& stage) const;

 private:
  void Take(std::string_view line);
  void DeclareProperty(std::string_view kind, std::string_view name, std::string_view value);

  std::string _name;
  std::string _body;
  Blending _blending = Blending::Over;
  int _order = 0;
  std::vector<Property> _properties;
  mutable std::vector<Ref<ShaderProgram>> _programs;
};

}  // namespace engine
