/*
 * Asks every registered component type for its fields twice and compares the answers. The second
 * call comes from deeper in the stack, so a field that is really a local variable shows up with
 * another address. Names must also differ within a component, and reference types must be known.
 */
#include "engine/scene/Register.h"

#include "engine/scene/SceneObject.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

struct Field {
  std::string Name;
  void* Address;
  bool IsKnown;

  bool operator==(const Field&) const = default;
};

std::vector<Field> FieldsOf(Component& component) {
  struct Collector final : Fields {
    void Visit(std::string_view name, void* field, const FieldType& type, FieldOption) override {
      auto* reference = dynamic_cast<const ReferenceType*>(&type);
      // Only references can be unknown; a field of any other type passes.
      Found.push_back({std::string(name), field, !reference || reference->IsKnown()});
    }
    std::vector<Field> Found;
  } collector;
  component.Fields(collector);
  return collector.Found;
}

// The same from another place of the stack, where local variables have other addresses.
std::vector<Field> FieldsFromDeeper(Component& component) {
  // Being `volatile`, the array is not optimised away, and the write after the call keeps it in
  // use while the fields are collected.
  volatile char room[1000] = {};
  auto fields = FieldsOf(component);
  room[0] = 1;
  return fields;
}

}  // namespace

TEST(Register, EveryComponentTellsItsFieldsProperly) {
  TestGame game;
  for (auto name : ComponentType::Names()) {
    auto object = New<SceneObject>();
    auto component = object->AddComponent(*ComponentType::Find(name));
    auto fields = FieldsOf(*component);

    EXPECT_EQ(fields, FieldsFromDeeper(*component)) << name << " has a field that is no member";
    std::set<std::string> names;
    for (auto& field : fields) {
      EXPECT_TRUE(names.insert(field.Name).second) << name << " has two fields " << field.Name;
      EXPECT_TRUE(field.IsKnown) << name << "." << field.Name << " refers to a type whose .cpp file lacks its line";
    }
  }
}

}  // namespace engine
