/*
 * Handles records whose C++ type only their RecordKind knows, through its functions for making one
 * and for listing its fields. The two lists of kinds are filled by the STATE and RULES lines and
 * searched by type or by name. ReadExactly turns the first mistake into an exception, while Read
 * leaves the data to ReadRecord.
 */
#include "standins/backend/RecordKind.h"

namespace standins::backend {

namespace {

// Remembers the first thing that is wrong.
class ExactReader final : public FieldReader {
 public:
  std::optional<std::string> Wrong;

 private:
  bool IsStrict() const override { return true; }
  void OnUnknownField(std::string_view name) override { Note(fmt::format("there is no field '{}'", name)); }
  void OnBadData(const BadData& failure) override { Note(failure.what()); }
  void ReadReference(void*, const ReferenceType&, const Json&) override { Note("a record was expected"); }

  void Note(std::string_view what) {
    // Noting doesn't throw, so the reader may report more mistakes after this one; they are
    // dropped.
    if (!Wrong) Wrong = Place().empty() ? std::string(what) : fmt::format("{}: {}", Place(), what);
  }
};

}  // namespace

std::shared_ptr<void> RecordKind::ReadExactly(const Json& data, std::string_view source) const {
  auto record = Make();
  ExactReader reader;
  reader.ReadPart(Name, record.get(), Fields(), data);
  // Checked once the whole part is read; a record with a mistake in it is never handed out.
  if (reader.Wrong) throw BadData(fmt::format("{}: {}", source, *reader.Wrong));
  return record;
}

std::shared_ptr<void> RecordKind::Read(const Json& data) const {
  auto record = Make();
  ReadRecord(record.get(), Fields(), data);
  return record;
}

Json RecordKind::Write(const void* record) const {
  Json data;
  Fields().Write(record, FieldOption::None, data);
  return data;
}

RecordKinds& StateKinds() {
  // Made at the first call, because the STATE lines of other files add to it during static
  // initialization, whose order between files isn't fixed.
  static RecordKinds kinds;
  return kinds;
}

RecordKinds& RulesKinds() {
  static RecordKinds kinds;
  return kinds;
}

const RecordKind& KindOf(const RecordKinds& kinds, const std::type_info& type) {
  auto found = std::ranges::find(kinds, std::type_index(type), &RecordKind::Type);
  if (found != kinds.end()) return *found;
  throw InvalidOperation(fmt::format("{0} lacks its line STATE({0}) or RULES({0})", ShortTypeName(type)));
}

const RecordKind* FindKind(const RecordKinds& kinds, std::string_view name) {
  // The pointer stays good when more kinds are added, since a list doesn't move its elements;
  // PlayerState uses such addresses as keys.
  auto found = std::ranges::find(kinds, name, &RecordKind::Name);
  return found == kinds.end() ? nullptr : &*found;
}

}  // namespace standins::backend
