#include "engine/data/Records.h"

#include "engine/data/PlainField.h"

namespace engine {

namespace {

// Ends the reading. It is no `BadData`, which each enclosing field would catch and tell anew.
struct UnreadableRecord {
  std::string Why;
};

// One wrong value makes the whole record unreadable.
class WireReader final : public FieldReader {
  bool IsStrict() const override { return false; }

  void ReadReference(void*, const ReferenceType& type, const Json& data) override {
    ThrowExpected(ShortTypeName(*type.GetTarget().Info), data);
  }

  void OnBadData(const BadData& failure) override {
    std::string place = Place();
    throw UnreadableRecord{fmt::format("{}{}{}", place, place.empty() ? "" : ": ", failure.what())};
  }
};

}  // namespace

void ReadRecord(void* value, const FieldType& type, const Json& data) {
  WireReader reader;
  try {
    type.Read(value, data, reader);
  } catch (const UnreadableRecord& failure) {
    throw BadData(failure.Why);
  }
}

}  // namespace engine
