#pragma once

#include "engine/base/Runtime.h"
#include "engine/data/FieldType.h"
#include "engine/scene/Component.h"

namespace engine {

// Names for the kinds of ground that agents can be kept off. The first four are fixed; any other name gets an area when
// it is first mentioned. Where two overlap, the later one counts.
class NavAreas final : public Module {
 public:
  static constexpr int Count = 16;
  static constexpr int Walkable = 0, Rough = 1, Link = 2, Crossing = 3;

  int Find(std::string_view name);
  const std::vector<std::string>& Names() const { return _names; }

 private:
  std::vector<std::string> _names{"Walkable", "Rough", "Link", "Crossing"};
};

// A set of areas.
struct NavAreaMask {
  uint32_t Bits = 0;

  static constexpr NavAreaMask All() { return {~0u}; }
  static constexpr NavAreaMask Only(int area) { return {1u << area}; }

  constexpr NavAreaMask With(int area) const { return {Bits | Only(area).Bits}; }
  constexpr NavAreaMask Without(int area) const { return {Bits & ~Only(area).Bits}; }
  constexpr bool Contains(int area) const { return Bits >> area & 1; }

  bool operator==(const NavAreaMask&) const = default;
};

// In data, a list of names.
template <>
const FieldType& FieldTypeOf<NavAreaMask>();

// Tells the area of the meshes on and below its object. All others are "Walkable".
class NavArea final : public Component {
 public:
  std::string Name = "Walkable";

  void Fields(engine::Fields& f) override;
};

}  // namespace engine
