#pragma once

#include "engine/data/FieldType.h"

namespace engine {

// The easy way to make a type readable: says what a value is in data, and back. See `FieldTypeOf<LayerMask>`.
template <class T>
class PlainField : public FieldType {
 public:
  using Value = T;

  void Read(void* field, const Json& data, FieldReader&) const override { *static_cast<T*>(field) = From(data); }
  void Write(const void* field, FieldOption, Json& data) const final { data = To(*static_cast<const T*>(field)); }
  void Copy(void* to, const void* from) const final { *static_cast<T*>(to) = *static_cast<const T*>(from); }

 protected:
  ~PlainField() = default;

  // Throws `BadData` when the data is of another kind.
  virtual T From(const Json& data) const = 0;
  virtual Json To(const T& value) const = 0;
};

// What `From` throws: "a number was expected, not true".
[[noreturn]] void ThrowExpected(std::string_view what, const Json& data);

}  // namespace engine
