#pragma once

#include "engine/draw/Shader.h"

namespace engine {

// A shader with values for its properties. All that are drawn with the same material change with it; who wants values
// of its own makes a copy: `New<Material>(*source)`.
//
// Setting a property that the shader doesn't have does nothing, and reading it gives zero or nothing.
class Material final : public Object {
 public:
  explicit Material(Ref<Shader> shader);
  explicit Material(const Material& source);

  const Ref<Shader>& GetShader() const { return _shader; }

  bool Has(PropertyId id) const;

  float GetFloat(PropertyId id) const;
  Color GetColor(PropertyId id) const;
  Vec4 GetVector(PropertyId id) const;
  Ref<Texture> GetTexture(PropertyId id) const;

  void SetFloat(PropertyId id, float value);
  void SetColor(PropertyId id, Color value);
  void SetVector(PropertyId id, Vec4 value);
  void SetTexture(PropertyId id, Ref<Texture> value);

 private:
  Ref<Shader> _shader;
};

}  // namespace engine
