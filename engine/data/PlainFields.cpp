// The fields that are one value in data: numbers, texts, dates, vectors, colours and enumerations.

#include "engine/base/ParseNumber.h"
#include "engine/base/Utf8.h"
#include "engine/data/FieldTypes.h"
#include "engine/data/PlainField.h"
#include "engine/math/Color.h"
#include "engine/math/Rect.h"

namespace engine {

// The value is quoted as JSON, so a text keeps its quotation marks and \"12\" can be told from 12
// in the message. As this never returns, callers may end with it where they would otherwise owe a
// result.
void ThrowExpected(std::string_view what, const Json& data) {
  throw BadData(fmt::format("{} was expected, not {}", what, Excerpt(ToText(data))));
}

namespace {

// JSON has no form for the others.
double Finite(double value) {
  if (!std::isfinite(value)) throw BadData(fmt::format("{} can't be written", value));
  return value;
}

// Written as double, a float would show digits that it doesn't have: 0.1 as 0.10000000149011612.
double Shortest(float value) {
  // This has to come first: `std::stod` reads "inf" and "nan" without complaint, so they would
  // pass through the next line unnoticed.
  Finite(value);
  // The shortest digits that give the same float back are read again as a double, so 0.1f becomes
  // the double nearest to 0.1.
  return std::stod(fmt::format("{}", value));
}

template <std::floating_point T>
T ReadNumber(const Json& data) {
  if (!data.is_number()) ThrowExpected("a number", data);
  // The check below looks at the number after narrowing. 1e39 is a fine double, but as a float it
  // is infinite and gets refused.
  auto number = T(data.get<double>());
  if (!std::isfinite(number)) ThrowExpected(fmt::format("a number within ±{:.2}", std::numeric_limits<T>::max()), data);
  return number;
}

float ReadFloat(const Json& data) { return ReadNumber<float>(data); }

// Gives nothing, rather than a wrapped or rounded number, when the data is no whole number or
// doesn't fit T. For `uint8_t` both -1 and 300 give nothing.
template <std::integral T>
std::optional<T> WholeNumberIn(const Json& data) {
  auto fitted = [](auto number) { return std::in_range<T>(number) ? std::optional(T(number)) : std::nullopt; };
  // Unsigned must be asked about first, because the library counts unsigned numbers as integers
  // too. The largest `uint64_t` would otherwise come out as -1.
  if (data.is_number_unsigned()) return fitted(data.get<uint64_t>());
  if (data.is_number_integer()) return fitted(data.get<int64_t>());
  if (!data.is_number_float()) return {};
  // From here on doubles leave out whole numbers, so it may have been another one.
  constexpr double inexact = 0x1p53;
  double number = data.get<double>();
  // 3.0 counts as 3, while 3.5 is refused. The limit is tested before `fitted` is reached, since
  // casting something like 1e300 to `int64_t` is undefined.
  return number == std::trunc(number) && std::abs(number) < inexact ? fitted(int64_t(number)) : std::nullopt;
}

// The counterpart for whole numbers; the constraint on T picks between the two, so templates can
// call `ReadNumber` for either kind.
template <std::integral T>
T ReadNumber(const Json& data) {
  if (auto number = WholeNumberIn<T>(data)) return *number;
  ThrowExpected(
      fmt::format("a whole number from {} to {}", std::numeric_limits<T>::min(), std::numeric_limits<T>::max()), data);
}

// Null unless all of the text is a number of this type.
template <class T>
Json NumberIn(std::string_view text) {
  auto number = ParseNumber<T>(text);
  return number && std::isfinite(*number) ? Json(*number) : Json();
}

// Takes neither 0 and 1 nor texts such as "true", whichever reader is at work.
class BoolField final : public PlainField<bool> {
  bool From(const Json& data) const override {
    if (!data.is_boolean()) ThrowExpected("true or false", data);
    return data.get<bool>();
  }
  Json To(const bool& value) const override { return value; }
};

// Machines may send it as a text.
template <class T>
class NumberField final : public PlainField<T> {
  // Only turns a text into a number; `From` still judges the result, so numbers sent as texts meet
  // the same limits as others. A strict reader gets the text refused.
  void Read(void* field, const Json& data, FieldReader& reader) const override {
    Json number;
    if (data.is_string() && !reader.IsStrict()) {
      auto& text = data.get_ref<const std::string&>();
      // The field's own type is tried first to keep all digits: "9007199254740993" would lose its
      // last one as a double. The second attempt is for texts such as "3.0", which `WholeNumberIn`
      // then accepts as 3.
      if constexpr (std::integral<T>) number = NumberIn<T>(text);
      if (number.is_null()) number = NumberIn<double>(text);
    }
    // When the text is no number, the original data goes on, so that the error quotes what was
    // sent.
    PlainField<T>::Read(field, number.is_null() ? data : number, reader);
  }

  T From(const Json& data) const override { return ReadNumber<T>(data); }

  Json To(const T& value) const override {
    if constexpr (std::is_same_v<T, float>) return Shortest(value);
    if constexpr (std::is_same_v<T, double>) return Finite(value);
    return value;
  }
};

// An absent text is an empty one. Machines may send a number for it.
class TextField final : public PlainField<std::string> {
  // The number is replaced by its JSON text before `From` sees it, so 12 becomes "12". True and
  // false are still refused.
  void Read(void* field, const Json& data, FieldReader& reader) const override {
    if (data.is_number() && !reader.IsStrict()) return PlainField::Read(field, ToText(data), reader);
    PlainField::Read(field, data, reader);
  }

  std::string From(const Json& data) const override {
    if (data.is_null()) return "";
    if (!data.is_string()) ThrowExpected("a text", data);
    return data.get<std::string>();
  }
  Json To(const std::string& value) const override { return value; }
};

class DateTimeField final : public PlainField<DateTime> {
  // Data that is no text and a text that can't be parsed end in the same error. That includes
  // null, which only `TextField` reads as empty.
  DateTime From(const Json& data) const override {
    auto time = data.is_string() ? ParseDateTime(data.get_ref<const std::string&>()) : std::nullopt;
    if (!time) ThrowExpected("a date such as \"2025-02-14T09:30:00Z\"", data);
    return *time;
  }
  Json To(const DateTime& time) const override { return ToIsoText(time); }
};

// Works like `DateTimeField`, for lengths of time: "PT1H30M" is an hour and a half.
class TimeSpanField final : public PlainField<TimeSpan> {
  TimeSpan From(const Json& data) const override {
    auto span = data.is_string() ? ParseTimeSpan(data.get_ref<const std::string&>()) : std::nullopt;
    if (!span) ThrowExpected("a duration such as \"PT1H30M\"", data);
    return *span;
  }
  Json To(const TimeSpan& span) const override { return ToIsoText(span); }
};

// One character, written as a text.
class CharacterField final : public PlainField<char32_t> {
  // What counts is code points, not bytes: "é" as one code point takes two bytes and is accepted,
  // while "ab" leaves "b" in `rest` and is refused. Data that is no text becomes an empty view and
  // fails the same test. `text` itself stays whole for the final call.
  char32_t From(const Json& data) const override {
    std::string_view text = data.is_string() ? data.get_ref<const std::string&>() : std::string_view();
    std::string_view rest = text;
    if (text.empty() || (TakeCodePoint(rest), !rest.empty())) ThrowExpected("a single character", data);
    return TakeCodePoint(text);
  }
  Json To(const char32_t& value) const override { return ToUtf8({&value, 1}); }
};

// Passes data through unchanged, null included.
class JsonField final : public PlainField<Json> {
  Json From(const Json& data) const override { return data; }
  Json To(const Json& value) const override { return value; }
};

constexpr std::array<std::string_view, 4> Axes = {"x", "y", "z", "w"};

// People write vectors as [1, 2], machines as {"x": 1, "y": 2}.
template <class T, int Count>
class VectorField final : public PlainField<T> {
  using Number = typename T::value_type;

  // A list must have exactly `Count` entries. An object may leave axes out; these keep the value
  // of a fresh `T{}`, not what the field held before. The element type selects the `ReadNumber`,
  // so an `IntVec2` refuses 1.5.
  T From(const Json& data) const override {
    T vector{};
    if (data.is_array() && data.size() == Count) {
      for (int i = 0; i < Count; ++i) vector[i] = ReadNumber<Number>(data[size_t(i)]);
    } else if (data.is_object()) {
      for (int i = 0; i < Count; ++i) {
        if (auto axis = data.find(Axes[size_t(i)]); axis != data.end()) vector[i] = ReadNumber<Number>(*axis);
      }
    } else {
      ThrowExpected(fmt::format("a list of {} numbers", Count), data);
    }
    return vector;
  }

  // Writes the object form whatever form was read; `From` takes both.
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
};

// People write the three angles of a rotation in degrees.
class RotationField final : public PlainField<Quat> {
  Quat From(const Json& data) const override {
    if (!data.is_array() || data.size() != 3) ThrowExpected("a list of 3 angles", data);
    return FromEuler({ReadFloat(data[0]), ReadFloat(data[1]), ReadFloat(data[2])});
  }
  // Several sets of angles can describe one rotation, so those written need not be the ones once
  // read.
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
  // The last two numbers are a size, not the far corner: [10, 20, 100, 50] reaches to 110, 70.
  Rect From(const Json& data) const override {
    if (!data.is_array() || data.size() != 4) ThrowExpected("a list of x, y, width and height", data);
    return {{ReadFloat(data[0]), ReadFloat(data[1])}, {ReadFloat(data[2]), ReadFloat(data[3])}};
  }
  Json To(const Rect& rect) const override {
    return {Shortest(rect.Min.x), Shortest(rect.Min.y), Shortest(rect.Size.x), Shortest(rect.Size.y)};
  }
};

// One shared object for each field type. They hold no state and are constants, so the reference
// stays valid and needs no set-up at run time.
template <class Type>
const FieldType& Only() {
  static constexpr Type type{};
  return type;
}

}  // namespace

// clang-format off
template <> const FieldType& FieldTypeOf<bool>() { return Only<BoolField>(); }
template <> const FieldType& FieldTypeOf<int8_t>() { return Only<NumberField<int8_t>>(); }
template <> const FieldType& FieldTypeOf<uint8_t>() { return Only<NumberField<uint8_t>>(); }
template <> const FieldType& FieldTypeOf<int16_t>() { return Only<NumberField<int16_t>>(); }
template <> const FieldType& FieldTypeOf<uint16_t>() { return Only<NumberField<uint16_t>>(); }
template <> const FieldType& FieldTypeOf<int32_t>() { return Only<NumberField<int32_t>>(); }
template <> const FieldType& FieldTypeOf<uint32_t>() { return Only<NumberField<uint32_t>>(); }
template <> const FieldType& FieldTypeOf<int64_t>() { return Only<NumberField<int64_t>>(); }
template <> const FieldType& FieldTypeOf<uint64_t>() { return Only<NumberField<uint64_t>>(); }
template <> const FieldType& FieldTypeOf<float>() { return Only<NumberField<float>>(); }
template <> const FieldType& FieldTypeOf<double>() { return Only<NumberField<double>>(); }
// `char32_t` is a type of its own in C++, so this doesn't clash with `uint32_t` above.
template <> const FieldType& FieldTypeOf<char32_t>() { return Only<CharacterField>(); }
template <> const FieldType& FieldTypeOf<std::string>() { return Only<TextField>(); }
template <> const FieldType& FieldTypeOf<DateTime>() { return Only<DateTimeField>(); }
template <> const FieldType& FieldTypeOf<TimeSpan>() { return Only<TimeSpanField>(); }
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
  // Texts go by the members, numbers by value, and 2.0 counts as 2. Either way the result must
  // still pass `Allows`.
  auto value =
      data.is_string() ? ParseEnum(_members, data.get_ref<const std::string&>()) : WholeNumberIn<int64_t>(data);
  if (!value || !Allows(*value)) {
    std::vector<std::string_view> names;
    for (auto& member : _members) names.push_back(member.Spelling.empty() ? member.Name : member.Spelling);
    ThrowExpected(fmt::format("one of {}", fmt::join(names, ", ")), data);
  }
  // The lowest bytes come first on every machine that the game runs on.
  std::memcpy(field, &*value, _size);
}

// For flags, the bits of every member are cleared and nothing may be left. With members 1, 2 and
// 4, 5 is allowed, but 9 leaves 8 and is refused. Zero is allowed for flags even without a member
// for it.
bool EnumType::Allows(int64_t value) const {
  if (!_isSetOfFlags) return !NameOf(_members, value).empty();
  for (auto& member : _members) value &= ~member.Value;
  return value == 0;
}

void EnumType::Write(const void* field, FieldOption options, Json& data) const {
  int64_t value = 0;
  // Fills only the low bytes of the zeroed value, so a one-byte -1 arrives as 255.
  std::memcpy(&value, field, _size);
  int unused = int(8 * (sizeof(value) - _size));
  // Moves the sign bit to the top and back, which copies it into the unused bytes: with 56 unused
  // bits, 255 becomes -1 again. Without this, negative members would not be found.
  if (_isSigned) value = value << unused >> unused;

  if (!Allows(value)) throw BadData(fmt::format("{} is no member of its enumeration", value));
  // The later assignments replace this one, so a spelling wins over the name, and the name over
  // the number. Combined flags that match no single member stay a number.
  data = value;
  auto member = std::ranges::find(_members, value, &EnumMember::Value);
  if (member == _members.end()) return;
  if (Has(options, FieldOption::EnumByName)) data = member->Name;
  if (!member->Spelling.empty()) data = member->Spelling;
}

// A description for people rather than a value: " | " separates alternatives, " + " flags that can
// be combined.
Json EnumType::Example(void*, int) const {
  std::vector<std::string_view> names;
  for (auto& member : _members) names.push_back(member.Spelling.empty() ? member.Name : member.Spelling);
  return fmt::to_string(fmt::join(names, _isSetOfFlags ? " + " : " | "));
}

// Copies the bytes as they are, without asking `Allows`.
void EnumType::Copy(void* to, const void* from) const { std::memcpy(to, from, _size); }

}  // namespace engine
