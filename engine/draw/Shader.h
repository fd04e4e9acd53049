#pragma once

#include "engine/draw/Texture.h"

namespace engine {

// The name of a shader's property as a number, so that setting one is quick: keep it in a static constant where it is
// used often.
class PropertyId {
 public:
  PropertyId(std::string_view name);
  PropertyId(const char* name) : PropertyId(std::string_view(name)) {}

  const std::string& Name() const;
  int Index() const { return _index; }

  bool operator==(const PropertyId&) const = default;

 private:
  int _index;
};

enum class PropertyKind { Float, Color, Vector, Texture };

// How what is drawn meets what is there already.
enum class Blending {
  Opaque,    // replaces it, and hides what is behind
  Over,      // covers it by its opacity
  Additive,  // brightens it
};

// How a surface turns its properties into pixels. It declares each property with a default, in the text of the shader:
//
//     property float _Transition = 0;
//     property color _Tint = 1, 1, 1, 1;
//     property texture _PosterMap;
//
//     vec4 Surface() {
//       return mix(MainTexture(Uv0.xy), _PosterMap(Uv0.xy), _Transition) * Tint;
//     }
class Shader final : public Object {
 public:
  struct Property {
    PropertyId Id;
    PropertyKind Kind;
    Vec4 Default;
  };

  Shader(std::string name, std::string source);

  const std::string& Name() const { return _name; }
  const std::vector<Property>& Properties() const { return _properties; }

 private:
  std::string _name;
  std::string _source;
  std::vector<Property> _properties;
};

}  // namespace engine
