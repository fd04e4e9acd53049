/*
 * Numbers layer names on first mention and turns lists of names into bit masks and back. Reading a
 * mask goes through `Find` and may thereby take up a new layer, while writing asks `NameOf` and
 * adds none.
 */
#include "engine/scene/Layers.h"

#include "engine/base/Failure.h"
#include "engine/data/PlainField.h"

namespace engine {

int Layers::Find(std::string_view name) {
  auto found = std::ranges::find(_names, name);
  if (found != _names.end()) return int(found - _names.begin());
  // A mask has 32 bits, so an index of 32 could not be shifted into it.
  if (_names.size() == 32) throw InvalidOperation(fmt::format("There is no layer left for '{}'", name));
  _names.emplace_back(name);
  return int(_names.size()) - 1;
}

const std::string& Layers::NameOf(int layer) const {
  static const std::string nameless;
  return layer >= 0 && layer < int(_names.size()) ? _names[size_t(layer)] : nameless;
}

LayerMask LayerMask::Of(std::initializer_list<std::string_view> names) {
  LayerMask mask;
  // With "Default" at 0 and another name at 2, the bits are 1 | 4 = 5.
  for (auto name : names) mask.Bits |= 1u << The<Layers>().Find(name);
  return mask;
}

namespace {

class LayerMaskField final : public PlainField<LayerMask> {
  LayerMask From(const Json& data) const override {
    if (data.is_string()) return LayerMask::Of({data.get_ref<const std::string&>()});
    if (!data.is_array()) ThrowExpected("a list of layers", data);
    LayerMask mask;
    // Each entry is read like a whole mask, so lists within lists are merged too.
    for (auto& layer : data) mask.Bits |= From(layer).Bits;
    return mask;
  }

  Json To(const LayerMask& mask) const override {
    Json names = Json::array();
    for (int layer = 0; layer < 32; ++layer) {
      auto& name = The<Layers>().NameOf(layer);
      // Bits of nameless layers are not written: `All()` with only "Default" named becomes
      // ["Default"].
      if (mask.Contains(layer) && !name.empty()) names.push_back(name);
    }
    return names;
  }
};

}  // namespace

template <>
const FieldType& FieldTypeOf<LayerMask>() {
  static constexpr LayerMaskField type;
  return type;
}

}  // namespace engine
