#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Ref.h"
#include "engine/data/FieldType.h"

// The types that fields can have beside the plain ones named in FieldType.h: described enumerations; records, which are
// whatever has a method `Fields`; references; and optional ones, lists and maps of all these.
//
// Another type joins by a specialisation, declared beside the type and defined in its .cpp file (see PlainField.h):
//
//     template <>
//     const FieldType& FieldTypeOf<LayerMask>();
//
// The work is done by classes that know no types. What does know them is kept small, for it is compiled in hundreds of
// files.
namespace engine {

template <class T>
concept TellsFields = requires(T& record, Fields& fields) { record.Fields(fields); };

template <TellsFields T>
void TellFields(void* record, Fields& fields) {
  static_cast<T*>(record)->Fields(fields);
}

class EnumType final : public FieldType {
 public:
  constexpr EnumType(std::span<const EnumMember> members, size_t size, bool isSigned, bool isSetOfFlags)
      : _members(members), _size(size), _isSigned(isSigned), _isSetOfFlags(isSetOfFlags) {}

  // Takes a member's name or spelling in any letter case, or its number; for flags also the sum of several numbers.
  void Read(void* field, const Json& data, FieldReader& reader) const override;
  void Write(const void* field, FieldOption options, Json& data) const override;
  void Copy(void* to, const void* from) const override;
  Json Example(void* sample, int levels) const override;

 private:
  bool Allows(int64_t value) const;

  std::span<const EnumMember> _members;
  size_t _size;
  bool _isSigned;
  bool _isSetOfFlags;
};

// A record that is part of another one and always there.
class RecordType final : public FieldType {
 public:
  constexpr explicit RecordType(FieldTeller teller) : _teller(teller) {}

  void Read(void* field, const Json& data, FieldReader& reader) const override;
  void Write(const void* field, FieldOption options, Json& data) const override;
  void Copy(void* to, const void* from) const override;
  Json Example(void* sample, int levels) const override;
  void VisitReferences(void* field, const ReferenceVisitor& visitor) const override;

 private:
  FieldTeller _teller;
};

// An optional value, absent where the data says null.
class OptionalType : public FieldType {
 public:
  void Read(void* field, const Json& data, FieldReader& reader) const override;
  void Write(const void* field, FieldOption options, Json& data) const override;
  void Copy(void* to, const void* from) const override;
  Json Example(void* sample, int levels) const override;
  void VisitReferences(void* field, const ReferenceVisitor& visitor) const override;

 protected:
  ~OptionalType() = default;

  virtual const FieldType& ValueType() const = 0;
  virtual void Clear(void* field) const = 0;
  // Answers the place of the new value.
  virtual void* Fill(void* field) const = 0;
  // Nothing when it is absent.
  virtual void* Get(const void* field) const = 0;
};

template <class T>
class OptionalField final : public OptionalType {
  static std::optional<T>& Value(const void* field) {
    return *static_cast<std::optional<T>*>(const_cast<void*>(field));
  }

  const FieldType& ValueType() const override { return FieldTypeOf<T>(); }
  void Clear(void* field) const override { Value(field).reset(); }
  void* Fill(void* field) const override { return &Value(field).emplace(); }
  void* Get(const void* field) const override { return Value(field) ? &*Value(field) : nullptr; }
};

class ListType : public FieldType {
 public:
  void Read(void* field, const Json& data, FieldReader& reader) const override;
  void Write(const void* field, FieldOption options, Json& data) const override;
  void Copy(void* to, const void* from) const override;
  Json Example(void* sample, int levels) const override;
  void VisitReferences(void* field, const ReferenceVisitor& visitor) const override;

 protected:
  ~ListType() = default;

  virtual const FieldType& ElementType() const = 0;
  virtual size_t Size(const void* list) const = 0;
  virtual void* At(const void* list, size_t index) const = 0;
  // Gives the list this many new elements in place of those that it has.
  virtual void Refill(void* list, size_t size) const = 0;
};

template <class T>
class ListField final : public ListType {
  static_assert(!std::is_same_v<T, bool>, "The elements of a vector<bool> can't be read one by one");

  static std::vector<T>& List(const void* list) { return *static_cast<std::vector<T>*>(const_cast<void*>(list)); }

  const FieldType& ElementType() const override { return FieldTypeOf<T>(); }
  size_t Size(const void* list) const override { return List(list).size(); }
  void* At(const void* list, size_t index) const override { return &List(list)[index]; }
  void Refill(void* list, size_t size) const override { std::vector<T>(size).swap(List(list)); }
};

// A map whose keys are texts, whole numbers or described enumerations, written as an object.
class MapType : public FieldType {
 public:
  void Read(void* field, const Json& data, FieldReader& reader) const override;
  void Write(const void* field, FieldOption options, Json& data) const override;
  void Copy(void* to, const void* from) const override;
  Json Example(void* sample, int levels) const override;
  void VisitReferences(void* field, const ReferenceVisitor& visitor) const override;

 protected:
  ~MapType() = default;

  using EntryVisitor = std::function<void(const void* key, void* value)>;

  virtual const FieldType& KeyType() const = 0;
  virtual const FieldType& ValueType() const = 0;
  virtual void Clear(void* map) const = 0;
  // Lets `setKey` set the key, and answers the place of the value.
  virtual void* Add(void* map, const std::function<void(void* key)>& setKey) const = 0;
  virtual void VisitEntries(const void* map, const EntryVisitor& visitor) const = 0;
};

template <class T>
class MapField final : public MapType {
  static T& Map(const void* map) { return *static_cast<T*>(const_cast<void*>(map)); }

  const FieldType& KeyType() const override { return FieldTypeOf<typename T::key_type>(); }
  const FieldType& ValueType() const override { return FieldTypeOf<typename T::mapped_type>(); }
  void Clear(void* map) const override { Map(map).clear(); }
  void* Add(void* map, const std::function<void(void* key)>& setKey) const override {
    typename T::key_type key{};
    setKey(&key);
    return &Map(map)[key];
  }
  void VisitEntries(const void* map, const EntryVisitor& visitor) const override {
    for (auto& entry : Map(map)) visitor(&entry.first, &Map(map).at(entry.first));
  }
};

// What a reference must know of the type that it refers to. A line in that type's .cpp file tells it (see Register.h),
// so whoever has the reference need only declare the type.
struct Target {
  const std::type_info* Info;
  void* (*Cast)(Object* object);
  // Whether it is in a scene: an object, a component or an interface of one.
  bool IsOfScene = false;
  // For records: makes one for this data, and tells its fields.
  Ref<Object> (*Make)(const Json& data) = nullptr;
  FieldTeller Teller = nullptr;
  // For other assets: loads the one with this key. Answers nothing when there is none.
  Ref<Object> (*Load)(std::string_view key) = nullptr;
};

template <class T>
inline const Target* TargetOf = nullptr;

// The C++ name with dots, without `engine`: "Image", "ui.quor.PopupView".
std::string NameInData(const std::type_info& type);

template <class T>
void* CastObject(Object* object) {
  return dynamic_cast<T*>(object);
}

// A `Ref`: to a scene object or component, to an asset, or to a record that others may share.
class ReferenceType final : public FieldType {
 public:
  constexpr ReferenceType(const Target* const& target, const std::type_info& self) : _target(&target), _self(&self) {}

  void Read(void* field, const Json& data, FieldReader& reader) const override;
  void Write(const void* field, FieldOption options, Json& data) const override;
  void Copy(void* to, const void* from) const override;
  Json Example(void* sample, int levels) const override;
  void VisitReferences(void* field, const ReferenceVisitor& visitor) const override { visitor(field, *this); }

  // Whether the line is there that makes the target known.
  bool IsKnown() const { return *_target; }
  const Target& GetTarget() const;

  // What it refers to, also when that was destroyed.
  static Object* Get(const void* reference);
  // Answers false, and changes nothing, when the object is of another type.
  bool Set(void* reference, Object* object) const;

 private:
  static void* Pointer(const void* reference);

  const Target* const* _target;
  const std::type_info* _self;
};

template <class T>
inline constexpr RecordType TypeOfField{TellFields<T>};

// An enumeration whose members can be joined.
template <class T>
concept SetOfFlags = requires(T flag) {
  { flag | flag } -> std::same_as<T>;
};

template <class T>
  requires std::is_enum_v<T>
inline constexpr EnumType TypeOfField<T>{EnumMembers<T>(), sizeof(T), std::is_signed_v<std::underlying_type_t<T>>,
                                         SetOfFlags<T>};

template <class T>
inline constexpr ReferenceType TypeOfField<Ref<T>>{TargetOf<T>, typeid(Ref<T>)};

template <class T>
inline constexpr OptionalField<T> TypeOfField<std::optional<T>>{};

template <class T>
inline constexpr ListField<T> TypeOfField<std::vector<T>>{};

template <class T>
  requires requires { typename T::mapped_type; }
inline constexpr MapField<T> TypeOfField<T>{};

template <class T>
const FieldType& FieldTypeOf() {
  return TypeOfField<T>;
}

}  // namespace engine
