#pragma once

#include "engine/scene/Component.h"

namespace tools {

// One field of a component, as people read and write it.
class FieldValue final {
 public:
  // All that can be written, in the component's own order: no references, and no empty lists, as nobody knows of what.
  static std::vector<FieldValue> Of(const Ref<Component>& component);

  const std::string& Name() const { return _name; }
  // Whether its text is "true" or "false".
  bool IsSwitch() const { return Get().is_boolean(); }
  // Numbers of a list or a point are divided by commas.
  std::string Text() const;

  // Answers false, and changes nothing, when the text means no such value.
  bool Set(const std::string& text);

 private:
  FieldValue(Ref<Component> component, std::string_view name, void* place, const FieldType& type)
      : _component(std::move(component)), _name(name), _place(place), _type(&type) {}

  Json Get() const;

  // The field lies in it.
  Ref<Component> _component;
  std::string _name;
  void* _place;
  const FieldType* _type;
};

}  // namespace tools
