#pragma once

#include "engine/draw/PropertyValues.h"

namespace engine {

// A shader with values for its properties. All that are drawn with the same material change with it; who wants values
// of its own makes a copy: `New<Material>(*source)`.
//
// Setting a property that the shader doesn't have does nothing. Reading one that was never set gives the shader's
// default, and nothing when the shader doesn't have it.
class Material final : public Object {
 public:
  explicit Material(Ref<Shader> shader) : _shader(std::move(shader)) {}
  explicit Material(const Material& source) : _shader(source._shader), _values(source._values) {}

  const Ref<Shader>& GetShader() const { return _shader; }
  // The values that were set; a shader's defaults are not among them.
  const PropertyValues& Values() const { return _values; }

  bool Has(PropertyId id) const { return _shader->Find(id); }

  float GetFloat(PropertyId id) const { return GetVector(id).x; }
  Color GetColor(PropertyId id) const;
  Vec4 GetVector(PropertyId id) const;
  Ref<Texture> GetTexture(PropertyId id) const;

  void SetFloat(PropertyId id, float value) { SetVector(id, Vec4(value, 0, 0, 0)); }
  void SetColor(PropertyId id, Color value) { SetVector(id, Vec4(value.R, value.G, value.B, value.A)); }
  void SetVector(PropertyId id, Vec4 value);
  void SetTexture(PropertyId id, Ref<Texture> value);

  // The shader's first texture and its first colour, whatever they are called.
  Ref<Texture> MainTexture() const;
  void SetMainTexture(Ref<Texture> texture);
  Color MainColor() const;
  void SetMainColor(Color color);

 private:
  Ref<Shader> _shader;
  PropertyValues _values;
};

}  // namespace engine
