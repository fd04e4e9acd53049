/*
 * Reads and writes a material's values by property. Reading a number tries the material's own
 * values first and then the shader's default. The functions for the main texture and colour ask
 * the shader for its first property of that kind and go on by its id.
 */
#include "engine/draw/Material.h"

namespace engine {

Vec4 Material::GetVector(PropertyId id) const {
  // The pointer tells whether a value was set, so even one of zeros hides the default.
  if (auto* numbers = _values.Numbers(id)) return *numbers;
  auto* property = _shader->Find(id);
  return property ? property->Default : Vec4(0);
}

Color Material::GetColor(PropertyId id) const {
  Vec4 numbers = GetVector(id);
  return {numbers.x, numbers.y, numbers.z, numbers.w};
}

Ref<Texture> Material::GetTexture(PropertyId id) const {
  // Textures don't fall back on the shader: one that was never set is null.
  auto* texture = _values.GetTexture(id);
  return texture ? *texture : nullptr;
}

void Material::SetVector(PropertyId id, Vec4 value) {
  // This check keeps ids that the shader doesn't know out of `_values`.
  if (Has(id)) _values.SetVector(id, value);
}

void Material::SetTexture(PropertyId id, Ref<Texture> value) {
  if (Has(id)) _values.SetTexture(id, std::move(value));
}

Ref<Texture> Material::MainTexture() const {
  auto* main = _shader->FindFirst(PropertyKind::Texture);
  return main ? GetTexture(main->Id) : nullptr;
}

void Material::SetMainTexture(Ref<Texture> texture) {
  if (auto* main = _shader->FindFirst(PropertyKind::Texture)) SetTexture(main->Id, std::move(texture));
}

Color Material::MainColor() const {
  auto* main = _shader->FindFirst(PropertyKind::Color);
  return main ? GetColor(main->Id) : Color();
}

void Material::SetMainColor(Color color) {
  if (auto* main = _shader->FindFirst(PropertyKind::Color)) SetColor(main->Id, color);
}

}  // namespace engine
