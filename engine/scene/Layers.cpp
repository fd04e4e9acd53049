#include "engine/scene/Layers.h"

#include "engine/data/Json.h"

namespace engine {

int Layers::Find(std::string_view name) {
  auto found = std::ranges::find(_names, name);
  if (found != _names.end()) return int(found - _names.begin());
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
  for (auto name : names) mask.Bits |= 1u << The<Layers>().Find(name);
  return mask;
}

namespace {

class LayerMaskType final : public FieldType {
  void Read(void* field, const Json& data, FieldReader&) const override {
    LayerMask mask;
    for (auto& name : data) {
      if (!name.is_string()) throw BadData(fmt::format("the name of a layer was expected, not {}", ToText(name)));
      mask.Bits |= 1u << The<Layers>().Find(name.get_ref<const std::string&>());
    }
    *static_cast<LayerMask*>(field) = mask;
  }

  void Write(const void* field, FieldOption, Json& data) const override {
    data = Json::array();
    for (int layer = 0; layer < 32; ++layer) {
      auto& name = The<Layers>().NameOf(layer);
      if (static_cast<const LayerMask*>(field)->Contains(layer) && !name.empty()) data.push_back(name);
    }
  }

  void Copy(void* to, const void* from) const override {
    *static_cast<LayerMask*>(to) = *static_cast<const LayerMask*>(from);
  }
};

}  // namespace

template <>
const FieldType& FieldTypeOf<LayerMask>() {
  static const LayerMaskType type;
  return type;
}

}  // namespace engine
