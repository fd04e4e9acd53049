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

  // A field that data writes in a way of its own; the converter is a `PlainField` for the field's type.
  //
  //     f.Through<RestorationPeriodConverter>("restorationPeriod", RestorationPeriod);
  template <class Converter>
  void Through(std::string_view name, typename Converter::Value& field, FieldOption options = FieldOption::None) {
    static constexpr Converter converter{};
    Visit(name, &field, converter, options);
  }

  // Something that the component does when data asks for it; see SceneAction.h. The callback takes one value or
  // nothing.
  //
  //     f.Action("Select", [this](int index) { Select(index); });
  template <class Callback>
  void Action(std::string_view name, Callback callback) {
    if (auto* value = ValueFor(name)) CallWith(callback, &Callback::operator(), *value);
  }

 protected:
  ~Fields() = default;

  // The value for an action that is to be done now; nothing for all others.
  virtual const Json* ValueFor(std::string_view) { return nullptr; }

  virtual void Visit(std::string_view name, void* field, const FieldType& type, FieldOption options) = 0;

 private:
  template <class Callback>
  static void CallWith(const Callback& callback, void (Callback::*)() const, const Json&) {
    callback();
  }
  template <class Callback, class T>
  static void CallWith(const Callback& callback, void (Callback::*)(T) const, const Json& data) {
    std::decay_t<T> value{};
    ReadRecord(&value, FieldTypeOf<std::decay_t<T>>(), data);
    callback(value);
  }
};

}  // namespace engine
