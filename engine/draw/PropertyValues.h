#pragma once

#include "engine/base/Runtime.h"
#include "engine/draw/Shader.h"

namespace engine {

// Values of shader properties by their names. Setting one that was set before takes no memory.
class PropertyValues {
 public:
  void SetFloat(PropertyId id, float value) { SetVector(id, Vec4(value, 0, 0, 0)); }
  void SetColor(PropertyId id, Color value) { SetVector(id, Vec4(value.R, value.G, value.B, value.A)); }
  void SetVector(PropertyId id, Vec4 value);
  void SetTexture(PropertyId id, Ref<Texture> value);

  bool IsEmpty() const { return _numbers.empty() && _textures.empty(); }
  void Clear();

  // Nothing for what was never set.
  const Vec4* Numbers(PropertyId id) const;
  const Ref<Texture>* GetTexture(PropertyId id) const;

 private:
  std::vector<std::pair<PropertyId, Vec4>> _numbers;
  std::vector<std::pair<PropertyId, Ref<Texture>>> _textures;
};

// Values for every shader that declares the name and whose material has none of its own.
class GlobalValues final : public Module, public PropertyValues {};

}  // namespace engine
