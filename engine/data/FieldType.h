#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Failure.h"
#include "engine/data/Json.h"
#include "engine/math/Vector.h"

namespace engine {

class FieldReader;
class Fields;
class Object;
class ReferenceType;
class Curve;
struct Color;
struct Rect;

// Data that is not what it should be.
class BadData : public Failure {
 public:
  using Failure::Failure;
};

// What sets a field apart from others of its type.
enum class FieldOption : uint8_t {
  None = 0,
  NullIsMissing = 1,  // JSON null leaves the default instead of being an error
  EnumByName = 2,     // written as the member's name instead of its number
  Required = 4,       // data without the key is an error
  OmitAbsent = 8,     // left out where it would be written as null
};

constexpr FieldOption operator|(FieldOption a, FieldOption b) { return FieldOption(int(a) | int(b)); }
constexpr bool Has(FieldOption options, FieldOption one) { return (int(options) & int(one)) != 0; }

// Called with a `Ref` of any type, and with what can be done with it.
using ReferenceVisitor = std::function<void(void* reference, const ReferenceType& type)>;

// How a field of some type is read, written and copied. FieldTypes.h has those that there are.
class FieldType {
 public:
  // Throws `BadData` when the data is of another kind.
  virtual void Read(void* field, const Json& data, FieldReader& reader) const = 0;
  // Throws `BadData` for a value that could not be read back.
  virtual void Write(const void* field, FieldOption options, Json& data) const = 0;
  virtual void Copy(void* to, const void* from) const = 0;
  // Shows all references in the field, also those inside lists and records.
  virtual void VisitReferences(void*, const ReferenceVisitor&) const {}
  // What data may say here, for whoever writes some: the value that the sample has, or a word for what belongs there.
  // The sample is changed on the way. Records in records are told so many levels deep.
  virtual Json Example(void* sample, int levels) const;

 protected:
  ~FieldType() = default;
};

// The one for fields of type T.
template <class T>
const FieldType& FieldTypeOf();

// clang-format off
template <> const FieldType& FieldTypeOf<bool>();
template <> const FieldType& FieldTypeOf<int8_t>();
template <> const FieldType& FieldTypeOf<uint8_t>();
template <> const FieldType& FieldTypeOf<int16_t>();
template <> const FieldType& FieldTypeOf<uint16_t>();
template <> const FieldType& FieldTypeOf<int32_t>();
template <> const FieldType& FieldTypeOf<uint32_t>();
template <> const FieldType& FieldTypeOf<int64_t>();
template <> const FieldType& FieldTypeOf<uint64_t>();
template <> const FieldType& FieldTypeOf<float>();
template <> const FieldType& FieldTypeOf<double>();
template <> const FieldType& FieldTypeOf<char32_t>();
template <> const FieldType& FieldTypeOf<std::string>();
template <> const FieldType& FieldTypeOf<DateTime>();
template <> const FieldType& FieldTypeOf<TimeSpan>();
template <> const FieldType& FieldTypeOf<Vec2>();
template <> const FieldType& FieldTypeOf<Vec3>();
template <> const FieldType& FieldTypeOf<Vec4>();
template <> const FieldType& FieldTypeOf<IntVec2>();
template <> const FieldType& FieldTypeOf<Quat>();
template <> const FieldType& FieldTypeOf<Color>();
template <> const FieldType& FieldTypeOf<Rect>();
template <> const FieldType& FieldTypeOf<Curve>();
template <> const FieldType& FieldTypeOf<nlohmann::ordered_json>();
// clang-format on

// Tells the fields of a record whose type only the caller knows.
using FieldTeller = void (*)(void* record, Fields& fields);

// Goes through data together with the types of the fields. Who reads decides what is more than a plain value.
class FieldReader {
 public:
  virtual ~FieldReader() = default;

  // Reads one part of something larger: a named field, or an element of a list.
  void ReadPart(std::string_view name, void* field, const FieldType& type, const Json& data) {
    ReadPart(Step{.Name = name}, field, type, data);
  }
  void ReadPart(size_t index, void* field, const FieldType& type, const Json& data) {
    ReadPart(Step{.Index = index}, field, type, data);
  }

  // Finds what a reference means whose target isn't written out in place.
  virtual void ReadReference(void* reference, const ReferenceType& type, const Json& data) = 0;

  // Data that people write is taken exactly: the case of a key counts, a key without a field is reported, and numbers
  // and texts don't stand for each other.
  virtual bool IsStrict() const = 0;
  virtual void OnUnknownField(std::string_view) {}
  void OnMissingField(std::string_view name) { OnBadData(BadData(fmt::format("the key '{}' is missing", name))); }

 protected:
  // What a value stands for, such as a name of the theme for a colour.
  virtual const Json& Resolve(const Json& data) { return data; }
  // A part could not be read. Unless this throws something else, reading goes on with the next one.
  virtual void OnBadData(const BadData& failure) = 0;

  // Where the reader is: "Grid[2].X".
  std::string Place() const;

 private:
  struct Step {
    std::string_view Name;
    size_t Index = 0;
  };

  void ReadPart(Step step, void* field, const FieldType& type, const Json& data);

  std::vector<Step> _steps;
};

// Reads a value that a machine wrote. Throws `BadData`, which tells the place, when anything in it can't be read.
void ReadRecord(void* value, const FieldType& type, const Json& data);

// What is missing in the data keeps the value that it has.
void ReadFields(void* record, FieldTeller teller, const Json& data, FieldReader& reader);
void WriteFields(const void* record, FieldTeller teller, Json& data);
void CopyFields(void* to, const void* from, FieldTeller teller);
void VisitReferences(void* record, FieldTeller teller, const ReferenceVisitor& visitor);
Json ExampleOf(void* record, FieldTeller teller, int levels);

}  // namespace engine
