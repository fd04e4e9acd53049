/*
 * Implements records, optional values, lists, maps and references without knowing their C++ types.
 * Containers reach their contents through virtual hooks such as `Fill`, `At` and `Add`, and leave
 * each value to its own field type, so nesting works by recursion. A reference either has its
 * record written out in place, which is read here, or is left to the `FieldReader` to find.
 */
#include "engine/data/FieldTypes.h"

#include <boost/algorithm/string/erase.hpp>
#include <boost/algorithm/string/replace.hpp>
#include <boost/core/demangle.hpp>

#include "engine/data/PlainField.h"

namespace engine {

// Turns "engine::ui::Popup" into "ui.Popup". Only a leading `engine::`, 8 characters long, is cut.
std::string NameInData(const std::type_info& type) {
  std::string name = boost::core::demangle(type.name());
  boost::erase_all(name, "(anonymous namespace)::");
  if (name.starts_with("engine::")) name.erase(0, 8);
  boost::replace_all(name, "::", ".");
  return name;
}

void RecordType::Read(void* field, const Json& data, FieldReader& reader) const {
  ReadFields(field, _teller, data, reader);
}

void RecordType::Write(const void* field, FieldOption, Json& data) const { WriteFields(field, _teller, data); }

void RecordType::Copy(void* to, const void* from) const { CopyFields(to, from, _teller); }

void RecordType::VisitReferences(void* field, const ReferenceVisitor& visitor) const {
  // Qualified, because the method of the same name hides the free function.
  engine::VisitReferences(field, _teller, visitor);
}

Json RecordType::Example(void* sample, int levels) const {
  // Each record uses up one level. At 0 it is shown as {}, which ends the descent where a record
  // has a list of its own type.
  return levels > 0 ? ExampleOf(sample, _teller, levels - 1) : Json::object();
}

void OptionalType::Read(void* field, const Json& data, FieldReader& reader) const {
  // Clearing first lets null mean absent and keeps old contents out of the new value. If reading
  // then fails, the optional stays filled.
  Clear(field);
  if (!data.is_null()) ValueType().Read(Fill(field), data, reader);
}

void OptionalType::Write(const void* field, FieldOption options, Json& data) const {
  // An absent value leaves `data` null, which `OmitAbsent` looks for.
  if (auto* value = Get(field)) ValueType().Write(value, options, data);
}

void OptionalType::Copy(void* to, const void* from) const {
  // The target is emptied before the source is read, so the two must be different fields. Lists
  // and maps need the same.
  Clear(to);
  if (auto* value = Get(from)) ValueType().Copy(Fill(to), value);
}

void OptionalType::VisitReferences(void* field, const ReferenceVisitor& visitor) const {
  if (auto* value = Get(field)) ValueType().VisitReferences(value, visitor);
}

Json OptionalType::Example(void* sample, int levels) const { return ValueType().Example(Fill(sample), levels); }

void ListType::Read(void* field, const Json& data, FieldReader& reader) const {
  if (!data.is_array() && !data.is_null()) ThrowExpected("a list", data);
  // Null has size 0 and gives an empty list. All elements are made beforehand, so one that can't
  // be read stays as a new one and the others keep their index.
  Refill(field, data.size());
  for (size_t i = 0; i < data.size(); ++i) reader.ReadPart(i, At(field, i), ElementType(), data[i]);
}

void ListType::Write(const void* field, FieldOption options, Json& data) const {
  data = Json::array();
  // Each element starts as null, so an absent one still holds its place.
  for (size_t i = 0; i < Size(field); ++i) ElementType().Write(At(field, i), options, data.emplace_back());
}

void ListType::Copy(void* to, const void* from) const {
  Refill(to, Size(from));
  for (size_t i = 0; i < Size(from); ++i) ElementType().Copy(At(to, i), At(from, i));
}

void ListType::VisitReferences(void* field, const ReferenceVisitor& visitor) const {
  for (size_t i = 0; i < Size(field); ++i) ElementType().VisitReferences(At(field, i), visitor);
}

Json ListType::Example(void* sample, int levels) const {
  Refill(sample, 1);
  return Json::array({ElementType().Example(At(sample, 0), levels)});
}

// A bad value costs only itself, as `ReadPart` deals with it. A bad key throws out of the loop,
// and the entries after it stay unread.
void MapType::Read(void* field, const Json& data, FieldReader& reader) const {
  if (!data.is_object() && !data.is_null()) ThrowExpected("an object", data);
  Clear(field);
  for (auto& [name, value] : data.items()) {
    // Keys are texts, also where people write numbers.
    void* place = Add(field, [&](void* key) { ReadRecord(key, KeyType(), name); });
    reader.ReadPart(name, place, ValueType(), value);
  }
}

void MapType::Write(const void* field, FieldOption options, Json& data) const {
  data = Json::object();
  auto& entries = data.get_ref<Json::object_t&>();
  VisitEntries(field, [&](const void* key, const void* value) {
    Json name;
    KeyType().Write(key, FieldOption::EnumByName, name);
    // The keys of an object must be texts, so the number 7 becomes "7".
    auto& entry = entries.emplace_back(name.is_string() ? name.get<std::string>() : ToText(name), Json());
    ValueType().Write(value, options, entry.second);
  });
}

void MapType::Copy(void* to, const void* from) const {
  Clear(to);
  VisitEntries(from, [&](const void* key, const void* value) {
    ValueType().Copy(Add(to, [&](void* copy) { KeyType().Copy(copy, key); }), value);
  });
}

void MapType::VisitReferences(void* field, const ReferenceVisitor& visitor) const {
  VisitEntries(field, [&](const void*, void* value) { ValueType().VisitReferences(value, visitor); });
}

Json MapType::Example(void* sample, int levels) const {
  Clear(sample);
  Json name;
  void* value = Add(sample, [&](void* key) { name = KeyType().Example(key, 0); });
  std::string key = name.is_string() ? name.get<std::string>() : ToText(name);
  Json example = Json::object();
  // A key whose example is empty appears as "key".
  example[key.empty() ? "key" : key] = ValueType().Example(value, levels);
  return example;
}

// Follows the pointer at each call instead of when the field type is built, since the target may
// be registered later.
const Target& ReferenceType::GetTarget() const {
  if (*_target) return **_target;
  throw InvalidOperation(fmt::format(
      "Data knows nothing of what a {} refers to: that type's .cpp file lacks its line COMPONENT, RECORD or ASSET",
      boost::core::demangle(_self->name())));
}

void ReferenceType::Read(void* field, const Json& data, FieldReader& reader) const {
  auto& target = GetTarget();
  if (data.is_null()) {
    Set(field, nullptr);
  } else if (data.is_object() && target.Make) {
    auto record = target.Make(data);
    // Must come before `ReadFields`: it gives the field the typed pointer that `Pointer` returns,
    // and the reference that keeps the record.
    Set(field, record.Get());
    if (record) ReadFields(Pointer(field), target.Teller, data, reader);
  } else {
    reader.ReadReference(field, *this, data);
  }
}

void ReferenceType::Write(const void* field, FieldOption, Json& data) const {
  // Leaves null in the data, even where the target is unknown.
  if (!Get(field)) return;
  auto& target = GetTarget();
  if (!target.Teller) throw InvalidOperation(fmt::format("A {} can't be written", ShortTypeName(*target.Info)));
  WriteFields(Pointer(field), target.Teller, data);
}

// Both references then share one object; its fields aren't copied.
void ReferenceType::Copy(void* to, const void* from) const {
  *static_cast<AnyRef*>(to) = *static_cast<const AnyRef*>(from);
}

Json ReferenceType::Example(void*, int) const {
  auto& target = GetTarget();
  std::string type = NameInData(*target.Info);
  // Gives text such as "{Image}" and doesn't descend, so records that refer to each other can't
  // recurse endlessly.
  if (target.Make) return fmt::format("{{{}}}", type);
  return target.IsOfScene ? fmt::format("an object's {}", type) : fmt::format("a {}'s key", type);
}

Object* ReferenceType::Get(const void* reference) {
  return const_cast<Object*>(static_cast<const AnyRef*>(reference)->_object);
}

// The object as its own type, which tellers need. Its address can differ from that in `Get` when
// the type has several bases.
void* ReferenceType::Pointer(const void* reference) {
  return const_cast<void*>(static_cast<const AnyRef*>(reference)->_target);
}

bool ReferenceType::Set(void* reference, Object* object) const {
  // Null clears the reference without asking for the target.
  void* pointer = object ? GetTarget().Cast(object) : nullptr;
  if (object && !pointer) return false;
  *static_cast<AnyRef*>(reference) = AnyRef(pointer, object);
  return true;
}

}  // namespace engine
