/*
 * Does all work on records through one description of their fields. A teller hands a record's
 * fields to some `Fields` object, and the kind of that object decides whether they are read,
 * written, copied or listed. Reading descends through `FieldReader::ReadPart`, which remembers the
 * path and catches bad data part by part.
 */
#include "engine/data/FieldType.h"

#include "engine/base/Text.h"
#include "engine/base/Utf8.h"
#include "engine/data/Fields.h"
#include "engine/data/PlainField.h"

namespace engine {

namespace {

const Json* FindExactly(const Json::object_t& data, std::string_view name) {
  auto entry = std::ranges::find(data, name, &Json::object_t::value_type::first);
  return entry == data.end() ? nullptr : &entry->second;
}

// An exact match wins: with both "name" and "Name" in the data, asking for "Name" gets the second,
// wherever it stands. Only without one does a lenient reader accept another letter case.
const Json* Find(const Json::object_t& data, std::string_view name, bool isStrict) {
  auto* exact = FindExactly(data, name);
  if (exact || isStrict) return exact;
  auto entry = std::ranges::find_if(data, [name](auto& entry) { return EqualsIgnoringCase(entry.first, name); });
  return entry == data.end() ? nullptr : &entry->second;
}

class FieldsReader final : public Fields {
 public:
  FieldsReader(const Json::object_t& data, FieldReader& reader) : _data(data), _reader(reader) {}

  // Compares counts only, which spares `ReportUnknown` its second pass over the fields when each
  // key found its field.
  bool HasReadAll() const { return _readCount >= _data.size(); }

 private:
  void Visit(std::string_view name, void* field, const FieldType& type, FieldOption options) override {
    auto* value = Find(_data, name, _reader.IsStrict());
    // A null that is treated as missing still counts, for its key is known.
    if (value) ++_readCount;
    bool isMissing = !value || (value->is_null() && Has(options, FieldOption::NullIsMissing));
    if (!isMissing) {
      _reader.ReadPart(name, field, type, *value);
    } else if (Has(options, FieldOption::Required)) {
      _reader.OnMissingField(name);
    }
  }

  const Json::object_t& _data;
  FieldReader& _reader;
  size_t _readCount = 0;
};

class RecordWriter final : public Fields {
 public:
  explicit RecordWriter(Json::object_t& data) : _data(data) {}

 private:
  void Visit(std::string_view name, void* field, const FieldType& type, FieldOption options) override {
    Json value;
    try {
      type.Write(field, options, value);
    } catch (const BadData& failure) {
      // Each record on the way out puts its field's name in front, so a failure deep inside reads
      // "Grid: X: ...".
      throw BadData(fmt::format("{}: {}", name, failure.what()));
    }
    // Appends without looking for the same key, so a record must give its fields different names.
    if (!value.is_null() || !Has(options, FieldOption::OmitAbsent)) _data.emplace_back(name, std::move(value));
  }

  Json::object_t& _data;
};

// Hands each field to a function.
template <class Visitor>
class EachField final : public Fields {
 public:
  explicit EachField(Visitor visitor) : _visitor(std::move(visitor)) {}

 private:
  void Visit(std::string_view name, void* field, const FieldType& type, FieldOption) override {
    _visitor(name, field, type);
  }

  Visitor _visitor;
};

void ReportUnknown(void* record, FieldTeller teller, const Json::object_t& data, FieldReader& reader) {
  std::set<std::string_view> known;
  EachField names([&](std::string_view name, void*, const FieldType&) { known.insert(name); });
  // Runs the teller again just to collect names; no value is touched.
  teller(record, names);
  for (auto& [name, value] : data) {
    if (!known.contains(name)) reader.OnUnknownField(name);
  }
}

}  // namespace

Json FieldType::Example(void* sample, int) const {
  Json data;
  try {
    Write(sample, FieldOption::EnumByName, data);
  } catch (const Failure&) {
    // Such as an infinite number, which stands for none.
  }
  return data;
}

void ReadFields(void* record, FieldTeller teller, const Json& data, FieldReader& reader) {
  if (!data.is_object()) ThrowExpected("an object", data);
  auto& entries = data.get_ref<const Json::object_t&>();
  FieldsReader fields(entries, reader);
  teller(record, fields);
  if (reader.IsStrict() && !fields.HasReadAll()) ReportUnknown(record, teller, entries, reader);
}

void WriteFields(const void* record, FieldTeller teller, Json& data) {
  data = Json::object();
  RecordWriter fields(data.get_ref<Json::object_t&>());
  // Tellers take a record that can be changed, but `RecordWriter` only passes the fields on as
  // const.
  teller(const_cast<void*>(record), fields);
}

// Pairs fields by position: the first pass collects the places in the target, the second copies
// into them in turn. So `Fields` must tell the same fields in the same order for both records,
// whatever their values; otherwise a value would land in a field of another type, or `at` would
// throw.
void CopyFields(void* to, const void* from, FieldTeller teller) {
  std::vector<void*> targets;
  EachField collect([&](std::string_view, void* field, const FieldType&) { targets.push_back(field); });
  teller(to, collect);

  size_t next = 0;
  EachField copy([&](std::string_view, void* field, const FieldType& type) { type.Copy(targets.at(next++), field); });
  teller(const_cast<void*>(from), copy);
}

Json ExampleOf(void* record, FieldTeller teller, int levels) {
  Json example = Json::object();
  EachField fields([&](std::string_view name, void* field, const FieldType& type) {
    example[std::string(name)] = type.Example(field, levels);
  });
  teller(record, fields);
  return example;
}

void VisitReferences(void* record, FieldTeller teller, const ReferenceVisitor& visitor) {
  // Each type looks for references itself, so those in nested lists and records are found as well.
  EachField fields([&](std::string_view, void* field, const FieldType& type) { type.VisitReferences(field, visitor); });
  teller(record, fields);
}

void FieldReader::ReadPart(Step step, void* field, const FieldType& type, const Json& data) {
  // Removes the step on every way out, also when something is thrown. It does so only after
  // `OnBadData` has run, so `Place` can still name the part that failed.
  struct Inside {
    std::vector<Step>& Steps;
    ~Inside() { Steps.pop_back(); }
  } inside{_steps};
  _steps.push_back(step);
  try {
    type.Read(field, Resolve(data), *this);
  } catch (const BadData& failure) {
    OnBadData(failure);
  }
}

std::string FieldReader::Place() const {
  std::string place;
  for (auto& step : _steps) {
    if (step.Name.empty()) {
      place += fmt::format("[{}]", step.Index);
    } else {
      place += fmt::format("{}{}", place.empty() ? "" : ".", Excerpt(step.Name));
    }
  }
  return place;
}

}  // namespace engine
