#pragma once

#include "engine/data/Fields.h"

// Records as JSON, the way machines exchange and keep them. Usable from any thread.
//
// A record is a struct with a method `Fields`, or a class derived from `Object` with one, held by a `Ref`. Keys that
// are missing leave the field's default, unknown ones are ignored. Null makes a text or list empty and a reference or
// optional value absent; for any other field it is an error, unless the field says `FieldOption::NullIsMissing`.
// Numbers may come as texts, and texts as numbers.
namespace engine {

// Throws `BadData`, which tells the place, when anything in it can't be read.
template <class T>
T FromJson(const Json& data) {
  T value{};
  ReadRecord(&value, FieldTypeOf<T>(), data);
  return value;
}

// Reads the first value of a text. An empty text counts as null.
template <class T>
T FromJsonText(std::string_view text) {
  return FromJson<T>(ParseWireJson(text));
}

// Fields come in the order in which they are told. Enumerations are numbers, unless the member has a spelling or the
// field says `FieldOption::EnumByName`. Throws `BadData` for what could not be read back, such as NaN.
template <class T>
Json ToJson(const T& value) {
  Json data;
  FieldTypeOf<T>().Write(&value, FieldOption::None, data);
  return data;
}

template <class T>
std::string ToJsonText(const T& value) {
  return ToText(ToJson(value));
}

}  // namespace engine
