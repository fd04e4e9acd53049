#include "engine/data/Records.h"

#include "engine/data/PlainField.h"

namespace engine {

namespace {

// One wrong value makes the whole record unreadable. The first one is told.
class RecordReader final : public FieldReader {
 public:
  void ThrowFailure() const {
    if (_failure) throw *_failure;
  }

 private:
  bool IsStrict() const override { return false; }

  void ReadReference(void*, const ReferenceType& type, const Json& data) override {
    ThrowExpected(ShortTypeName(*type.GetTarget().Info), data);
  }

  void OnBadData(const BadData& failure) override {
    if (!_failure) _failure = BadData(fmt::format("{}: {}", Place(), failure.what()));
  }

  std::optional<BadData> _failure;
};

}  // namespace

void ReadRecord(void* value, const FieldType& type, const Json& data) {
  RecordReader reader;
  type.Read(value, data, reader);
  reader.ThrowFailure();
}

}  // namespace engine
