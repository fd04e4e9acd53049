#pragma once

#include "engine/base/Runtime.h"
#include "engine/data/FieldType.h"

namespace engine {

// Names for the 32 layers that scene objects lie on. "Default" is layer 0; any other name gets a layer when it is first
// mentioned.
class Layers final : public Module {
 public:
  int Find(std::string_view name);
  // Empty for a layer that nobody has named.
  const std::string& NameOf(int layer) const;

 private:
  std::vector<std::string> _names{"Default"};
};

// A set of layers: what a camera shows, or what a ray can hit.
struct LayerMask {
  uint32_t Bits = 0;

  static constexpr LayerMask All() { return {~0u}; }
  static LayerMask Of(std::initializer_list<std::string_view> names);

  bool Contains(int layer) const { return Bits >> layer & 1; }

  bool operator==(const LayerMask&) const = default;
};

// In data, a name or a list of names.
template <>
const FieldType& FieldTypeOf<LayerMask>();

}  // namespace engine
