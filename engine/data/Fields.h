#pragma once

#include "engine/data/FieldTypes.h"

namespace engine {

// Whoever wants to know the fields of a record or component. Each of those tells them once, in its method `Fields`:
//
//     void Fields(engine::Fields& f) override {
//       UiComponent::Fields(f);
//       f("ContentRect", ContentRect);
//       f("ShowDuration", ShowDuration);
//     }
//
// A field must be a member of the object itself. What a `Ref` refers to need only be declared; its own .cpp file makes
// it known with a line `COMPONENT(FountainView)`.
class Fields {
 public:
  template <class T>
  void operator()(std::string_view name, T& field, FieldOption options = FieldOption::None) {
    Visit(name, &field, FieldTypeOf<T>(), options);
  }

 protected:
  ~Fields() = default;

  virtual void Visit(std::string_view name, void* field, const FieldType& type, FieldOption options) = 0;
};

}  // namespace engine
