#include "engine/data/FieldTypes.h"

#include <boost/core/demangle.hpp>

#include "engine/base/Utf8.h"
#include "engine/data/PlainField.h"
#include "engine/math/Color.h"
#include "engine/math/Rect.h"

namespace engine {

void ThrowExpected(std::string_view what, const Json& data) {
  throw BadData(fmt::format("{} was expected, not {}", what, ToText(data)));
}

namespace {

// Written as double, a float would show digits that it doesn't have: 0.1 as 0.10000000149011612.
double Shortest(float value) { return std::isfinite(value) ? std::stod(fmt::format("{}", value)) : value; }

float ReadFloat(const Json& data) {
  if (!data.is_number()) ThrowExpected("a number", data);
  return data.get<float>();
}

class BoolField final : public PlainField<bool> {
  bool From(const Json& data) const override {
    if (!data.is_boolean()) ThrowExpected("true or false", data);
    return data.get<bool>();
  }
  Json To(const bool& value) const override { return value; }
};

template <class T>
class IntField final : public PlainField<T> {
  T From(const Json& data) const override {
    bool fits = data.is_number_unsigned() ? std::in_range<T>(data.get<uint64_t>())
                                          : data.is_number_integer() && std::in_range<T>(data.get<int64_t>());
    if (fits) return data.get<T>();
    ThrowExpected(
        fmt::format("a whole number from {} to {}", std::numeric_limits<T>::min(), std::numeric_limits<T>::max()),
        data);
  }
  Json To(const T& value) const override { return value; }
};

class FloatField final : public PlainField<float> {
  float From(const Json& data) const override { return ReadFloat(data); }
  Json To(const float& value) const override { return Shortest(value); }
};

class DoubleField final : public PlainField<double> {
  double From(const Json& data) const override {
    if (!data.is_number()) ThrowExpected("a number", data);
    return data.get<double>();
  }
  Json To(const double& value) const override { return value; }
};

// An absent text is an empty one.
class TextField final : public PlainField<std::string> {
  std::string From(const Json& data) const override {
    if (data.is_null()) return "";
    if (!data.is_string()) ThrowExpected("a text", data);
    return data.get<std::string>();
  }
  Json To(const std::string& value) const override { return value; }
};

// One character, written as a text.
class CharacterField final : public PlainField<char32_t> {
  char32_t From(const Json& data) const override {
    std::string_view text = data.is_string() ? data.get_ref<const std::string&>() : std::string_view();
    std::string_view rest = text;
    if (text.empty() || (TakeCodePoint(rest), !rest.empty())) ThrowExpected("a single character", data);
    return TakeCodePoint(text);
  }
  Json To(const char32_t& value) const override { return ToUtf8({&value, 1}); }
};

class JsonField final : public PlainField<Json> {
  Json From(const Json& data) const override { return data; }
  Json To(const Json& value) const override { return value; }
};

constexpr std::array<std::string_view, 4> Axes = {"x", "y", "z", "w"};

// People write vectors as [1, 2], machines as {"x": 1, "y": 2}.
template <class T, int Count>
class VectorField final : public PlainField<T> {
  using Number = typename T::value_type;

  T From(const Json& data) const override {
    T vector{};
    if (data.is_array() && data.size() == Count) {
      for (int i = 0; i < Count; ++i) vector[i] = Read(data[size_t(i)]);
    } else if (data.is_object()) {
      for (int i = 0; i < Count; ++i) {
        if (auto axis = data.find(Axes[size_t(i)]); axis != data.end()) vector[i] = Read(*axis);
      }
    } else {
      ThrowExpected(fmt::format("a list of {} numbers", Count), data);
    }
    return vector;
  }

  Json To(const T& vector) const override {
    Json data = Json::object();
    for (int i = 0; i < Count; ++i) {
      if constexpr (std::is_same_v<Number, float>) {
        data[Axes[size_t(i)]] = Shortest(vector[i]);
      } else {
        data[Axes[size_t(i)]] = vector[i];
      }
    }
    return data;
  }

  static Number Read(const Json& data) {
    if constexpr (std::is_same_v<Number, float>) return ReadFloat(data);
    if (!data.is_number_integer()) ThrowExpected("a whole number", data);
    return data.get<Number>();
  }
};

// People write the three angles of a rotation in degrees.
class RotationField final : public PlainField<Quat> {
  Quat From(const Json& data) const override {
    if (!data.is_array() || data.size() != 3) ThrowExpected("a list of 3 angles", data);
    return FromEuler({ReadFloat(data[0]), ReadFloat(data[1]), ReadFloat(data[2])});
  }
  Json To(const Quat& rotation) const override {
    Vec3 angles = ToEuler(rotation);
    return {Shortest(angles.x), Shortest(angles.y), Shortest(angles.z)};
  }
};

class ColorField final : public PlainField<Color> {
  Color From(const Json& data) const override {
    auto color = data.is_string() ? Color::Parse(data.get_ref<const std::string&>()) : std::nullopt;
    if (!color) ThrowExpected("a colour such as \"#FF8800\"", data);
    return *color;
  }
  Json To(const Color& color) const override { return engine::ToText(color); }
};

class RectField final : public PlainField<Rect> {
  Rect From(const Json& data) const override {
    if (!data.is_array() || data.size() != 4) ThrowExpected("a list of x, y, width and height", data);
    return {{ReadFloat(data[0]), ReadFloat(data[1])}, {ReadFloat(data[2]), ReadFloat(data[3])}};
  }
  Json To(const Rect& rect) const override {
    return {Shortest(rect.Min.x), Shortest(rect.Min.y), Shortest(rect.Size.x), Shortest(rect.Size.y)};
  }
};

template <class Type>
const FieldType& Only() {
  static constexpr Type type{};
  return type;
}

}  // namespace

// clang-format off
template <> const FieldType& FieldTypeOf<bool>() { return Only<BoolField>(); }
template <> const FieldType& FieldTypeOf<int8_t>() { return Only<IntField<int8_t>>(); }
template <> const FieldType& FieldTypeOf<uint8_t>() { return Only<IntField<uint8_t>>(); }
template <> const FieldType& FieldTypeOf<int16_t>() { return Only<IntField<int16_t>>(); }
template <> const FieldType& FieldTypeOf<uint16_t>() { return Only<IntField<uint16_t>>(); }
template <> const FieldType& FieldTypeOf<int32_t>() { return Only<IntField<int32_t>>(); }
template <> const FieldType& FieldTypeOf<uint32_t>() { return Only<IntField<uint32_t>>(); }
template <> const FieldType& FieldTypeOf<int64_t>() { return Only<IntField<int64_t>>(); }
template <> const FieldType& FieldTypeOf<uint64_t>() { return Only<IntField<uint64_t>>(); }
template <> const FieldType& FieldTypeOf<float>() { return Only<FloatField>(); }
template <> const FieldType& FieldTypeOf<double>() { return Only<DoubleField>(); }
template <> const FieldType& FieldTypeOf<char32_t>() { return Only<CharacterField>(); }
template <> const FieldType& FieldTypeOf<std::string>() { return Only<TextField>(); }
template <> const FieldType& FieldTypeOf<Vec2>() { return Only<VectorField<Vec2, 2>>(); }
template <> const FieldType& FieldTypeOf<Vec3>() { return Only<VectorField<Vec3, 3>>(); }
template <> const FieldType& FieldTypeOf<Vec4>() { return Only<VectorField<Vec4, 4>>(); }
template <> const FieldType& FieldTypeOf<IntVec2>() { return Only<VectorField<IntVec2, 2>>(); }
template <> const FieldType& FieldTypeOf<Quat>() { return Only<RotationField>(); }
template <> const FieldType& FieldTypeOf<Color>() { return Only<ColorField>(); }
template <> const FieldType& FieldTypeOf<Rect>() { return Only<RectField>(); }
template <> const FieldType& FieldTypeOf<Json>() { return Only<JsonField>(); }
// clang-format on

void EnumType::Read(void* field, const Json& data, FieldReader&) const {
  std::optional<int64_t> value;
  if (data.is_number_integer()) value = data.get<int64_t>();
  if (data.is_string()) value = ParseEnum(_members, data.get_ref<const std::string&>());
  if (!value) {
    std::vector<std::string_view> names;
    for (auto& member : _members) names.push_back(member.Name);
    ThrowExpected(fmt::format("one of {}", fmt::join(names, ", ")), data);
  }
  // The lowest bytes come first on every machine that the game runs on.
  std::memcpy(field, &*value, _size);
}

void EnumType::Write(const void* field, FieldOption options, Json& data) const {
  int64_t value = 0;
  std::memcpy(&value, field, _size);
  int unused = int(8 * (sizeof(value) - _size));
  if (_isSigned) value = value << unused >> unused;

  auto name = Has(options, FieldOption::EnumByName) ? NameOf(_members, value) : std::string_view();
  data = name.empty() ? Json(value) : Json(name);
}

void EnumType::Copy(void* to, const void* from) const { std::memcpy(to, from, _size); }

void RecordType::Read(void* field, const Json& data, FieldReader& reader) const {
  ReadFields(field, _teller, data, reader);
}

void RecordType::Write(const void* field, FieldOption, Json& data) const { WriteFields(field, _teller, data); }

void RecordType::Copy(void* to, const void* from) const { CopyFields(to, from, _teller); }

void RecordType::VisitReferences(void* field, const ReferenceVisitor& visitor) const {
  engine::VisitReferences(field, _teller, visitor);
}

void OptionalType::Read(void* field, const Json& data, FieldReader& reader) const {
  Clear(field);
  if (!data.is_null()) ValueType().Read(Fill(field), data, reader);
}

void OptionalType::Write(const void* field, FieldOption options, Json& data) const {
  if (auto* value = Get(field)) ValueType().Write(value, options, data);
}

void OptionalType::Copy(void* to, const void* from) const {
  Clear(to);
  if (auto* value = Get(from)) ValueType().Copy(Fill(to), value);
}

void OptionalType::VisitReferences(void* field, const ReferenceVisitor& visitor) const {
  if (auto* value = Get(field)) ValueType().VisitReferences(value, visitor);
}

void ListType::Read(void* field, const Json& data, FieldReader& reader) const {
  if (!data.is_array() && !data.is_null()) ThrowExpected("a list", data);
  Refill(field, data.size());
  for (size_t i = 0; i < data.size(); ++i) reader.ReadPart(i, At(field, i), ElementType(), data[i]);
}

void ListType::Write(const void* field, FieldOption options, Json& data) const {
  data = Json::array();
  for (size_t i = 0; i < Size(field); ++i) ElementType().Write(At(field, i), options, data.emplace_back());
}

void ListType::Copy(void* to, const void* from) const {
  Refill(to, Size(from));
  for (size_t i = 0; i < Size(from); ++i) ElementType().Copy(At(to, i), At(from, i));
}

void ListType::VisitReferences(void* field, const ReferenceVisitor& visitor) const {
  for (size_t i = 0; i < Size(field); ++i) ElementType().VisitReferences(At(field, i), visitor);
}

void MapType::Read(void* field, const Json& data, FieldReader& reader) const {
  if (!data.is_object() && !data.is_null()) ThrowExpected("an object", data);
  Clear(field);
  for (auto& [name, value] : data.items()) {
    void* place = Add(field, [&](void* key) { KeyType().Read(key, name, reader); });
    reader.ReadPart(name, place, ValueType(), value);
  }
}

void MapType::Write(const void* field, FieldOption options, Json& data) const {
  data = Json::object();
  VisitEntries(field, [&](const void* key, const void* value) {
    Json name;
    KeyType().Write(key, FieldOption::EnumByName, name);
    ValueType().Write(value, options, data[name.is_string() ? name.get<std::string>() : ToText(name)]);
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
    Set(field, record.Get());
    if (record) ReadFields(Pointer(field), target.Teller, data, reader);
  } else {
    reader.ReadReference(field, *this, data);
  }
}

void ReferenceType::Write(const void* field, FieldOption, Json& data) const {
  if (!Get(field)) return;
  auto& target = GetTarget();
  if (!target.Teller) throw InvalidOperation(fmt::format("A {} can't be written", ShortTypeName(*target.Info)));
  WriteFields(Pointer(field), target.Teller, data);
}

void ReferenceType::Copy(void* to, const void* from) const {
  *static_cast<AnyRef*>(to) = *static_cast<const AnyRef*>(from);
}

Object* ReferenceType::Get(const void* reference) {
  return const_cast<Object*>(static_cast<const AnyRef*>(reference)->_object);
}

void* ReferenceType::Pointer(const void* reference) {
  return const_cast<void*>(static_cast<const AnyRef*>(reference)->_target);
}

bool ReferenceType::Set(void* reference, Object* object) const {
  void* pointer = object ? GetTarget().Cast(object) : nullptr;
  if (object && !pointer) return false;
  *static_cast<AnyRef*>(reference) = AnyRef(pointer, object);
  return true;
}

}  // namespace engine
