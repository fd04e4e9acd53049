/*
 * Turns the fields of a component into texts that can be edited. `Of` lets the component name its
 * fields to a collecting visitor and keeps those that suit; each `FieldValue` then reads and
 * writes straight through the field's address, with Json as the step between memory and text. No
 * value is cached, so `Text` tells what the field holds at that moment.
 */
#include "game/tools/controls/FieldValue.h"

namespace tools {
namespace {

struct FieldList final : Fields {
  struct Entry {
    std::string_view Name;
    void* Place;
    const FieldType* Type;
  };

  std::vector<Entry> Entries;

  void Visit(std::string_view name, void* field, const FieldType& type, FieldOption) override {
    Entries.push_back({name, field, &type});
  }
};

bool HasReferences(void* field, const FieldType& type) {
  bool found = false;
  type.VisitReferences(field, [&](void*, const ReferenceType&) { found = true; });
  return found;
}

// As short as people write it: "24", not "24.0".
std::string TextOf(const Json& data) {
  // Narrowed to float first, as 0.1f held as a double would be printed as 0.10000000149011612.
  return data.is_number_float() ? fmt::format("{}", data.get<float>()) : ToText(data);
}

}  // namespace

std::vector<FieldValue> FieldValue::Of(const Ref<Component>& component) {
  FieldList list;
  component->Fields(list);
  std::vector<FieldValue> values;
  for (auto& [name, place, type] : list.Entries) {
    if (HasReferences(place, *type)) continue;
    FieldValue value(component, name, place, *type);
    // A record within the record would need names of its own.
    Json data = value.Get();
    // [1, 2, 3] stays, while [[1, 2], [3, 4]] has structured parts and is left out.
    bool isNested = data.is_structured() && std::ranges::any_of(data, [](auto& part) { return part.is_structured(); });
    if (!isNested && (data.is_string() || !data.empty())) values.push_back(std::move(value));
  }
  return values;
}

Json FieldValue::Get() const {
  Json data;
  _type->Write(_place, FieldOption::EnumByName, data);
  return data;
}

std::string FieldValue::Text() const {
  Json data = Get();
  if (data.is_string()) return data;
  if (!data.is_structured()) return TextOf(data);
  std::vector<std::string> parts;
  for (auto& part : data) parts.push_back(TextOf(part));
  return fmt::format("{}", fmt::join(parts, ", "));
}

bool FieldValue::Set(const std::string& text) try {
  Json now = Get();
  // The brackets make a Json list of "4, 5"; a string is taken as it stands, without quotes.
  Json written = now.is_string() ? Json(text) : ParseJson(now.is_structured() ? "[" + text + "]" : text);
  if (now.is_object()) {
    // The parts of a point, in their order.
    if (written.size() != now.size()) return false;
    // Only the values are replaced and the keys stay, so that the record can be read back by name.
    std::ranges::copy(written, now.begin());
    written = now;
  }
  ReadRecord(_place, *_type, written);
  _component->OnFieldsSet();
  return true;
} catch (const BadData&) {
  return false;
}

}  // namespace tools
