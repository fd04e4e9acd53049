/*
 * Keeps the register of component kinds, found by their name in data or by their C++ type. Add
 * fills both maps, and the two Find functions answer from one each.
 */
#include "engine/scene/ComponentType.h"

#include "engine/base/Failure.h"
#include "engine/data/FieldTypes.h"

namespace engine {

namespace {

struct Kinds {
  std::map<std::string, const ComponentType*, std::less<>> ByName;
  std::unordered_map<std::type_index, const ComponentType*> ByInfo;
};

// Made on first use, so kinds can be added during static initialisation, in whatever order the
// files come.
Kinds& AllKinds() {
  static Kinds kinds;
  return kinds;
}

template <class Map>
const ComponentType* FindIn(const Map& map, const auto& key) {
  auto found = map.find(key);
  return found == map.end() ? nullptr : found->second;
}

}  // namespace

const ComponentType* ComponentType::Find(std::string_view name) { return FindIn(AllKinds().ByName, name); }

const ComponentType* ComponentType::Find(const std::type_info& info) {
  return FindIn(AllKinds().ByInfo, std::type_index(info));
}

void ComponentType::Add(const ComponentType& type) {
  std::string name = NameInData(*type.Info);
  // Stores the address, not a copy, so the type must outlive the register. A name already taken
  // throws before the second map is touched.
  if (!AllKinds().ByName.emplace(name, &type).second) {
    throw InvalidOperation(fmt::format("Two components are called '{}' in data", name));
  }
  AllKinds().ByInfo.emplace(*type.Info, &type);
}

std::vector<std::string_view> ComponentType::Names() {
  std::vector<std::string_view> names;
  for (auto& [name, type] : AllKinds().ByName) names.push_back(name);
  return names;
}

}  // namespace engine
