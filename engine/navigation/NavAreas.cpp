/*
 * Turns names of navigation areas into bit numbers, and reads and writes sets of areas as lists of
 * those names. The mask's field asks Find for each name that it reads, so data can bring up new
 * areas.
 */
#include "engine/navigation/NavAreas.h"

#include "engine/base/Failure.h"
#include "engine/data/PlainField.h"
#include "engine/scene/Register.h"

namespace engine {

// An area's number is its place in the list, so names are only ever appended: the fifth name gets
// 4, and with 16 in use a new one throws.
int NavAreas::Find(std::string_view name) {
  auto found = std::ranges::find(_names, name);
  if (found != _names.end()) return int(found - _names.begin());
  if (_names.size() == Count) throw InvalidOperation(fmt::format("There is no navigation area left for '{}'", name));
  _names.emplace_back(name);
  return int(_names.size()) - 1;
}

namespace {

class NavAreaMaskField final : public PlainField<NavAreaMask> {
  NavAreaMask From(const Json& data) const override {
    if (!data.is_array()) ThrowExpected("a list of navigation areas", data);
    NavAreaMask mask;
    for (auto& name : data) {
      if (!name.is_string()) ThrowExpected("the name of a navigation area", name);
      mask = mask.With(The<NavAreas>().Find(name.get_ref<const std::string&>()));
    }
    return mask;
  }

  Json To(const NavAreaMask& mask) const override {
    Json names = Json::array();
    for (int area = 0; auto& name : The<NavAreas>().Names()) {
      if (mask.Contains(area++)) names.push_back(name);
    }
    return names;
  }
};

}  // namespace

template <>
const FieldType& FieldTypeOf<NavAreaMask>() {
  static constexpr NavAreaMaskField type;
  return type;
}

COMPONENT(NavArea)

void NavArea::Fields(engine::Fields& f) { f("Name", Name); }

}  // namespace engine
