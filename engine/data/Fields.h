#pragma once

namespace engine {

class FieldType;

// How a field of this type is read, written, copied and made blank.
template <class T>
const FieldType& FieldTypeOf();

// What sets a field apart from others of its type.
enum class FieldOption {
  None = 0,
  NullIsMissing = 1,  // JSON null leaves the default instead of being an error
  EnumByName = 2,     // written as the member's name instead of its number
};

// Whoever wants to know the fields of a record or component. Each of those tells them once, in its method `Fields`:
//
//     void Fields(engine::Fields& f) override {
//       UiComponent::Fields(f);
//       f("ContentRect", ContentRect);
//       f("ShowDuration", ShowDuration);
//     }
class Fields {
 public:
  virtual ~Fields() = default;

  template <class T>
  void operator()(std::string_view name, T& field, FieldOption option = FieldOption::None) {
    Visit(name, &field, FieldTypeOf<T>(), option);
  }

 protected:
  virtual void Visit(std::string_view name, void* field, const FieldType& type, FieldOption option) = 0;
};

}  // namespace engine
