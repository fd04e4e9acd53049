/*
 * Stores a curve as a list of number rows, one for each key. The field type for nested lists does
 * the parsing and writing, and only the length of a row is checked here.
 */
#include "engine/data/FieldTypes.h"
#include "engine/math/Curve.h"

namespace engine {

namespace {

class CurveField final : public FieldType {
 public:
  void Read(void* field, const Json& data, FieldReader& reader) const override {
    Rows rows;
    FieldTypeOf<Rows>().Read(&rows, data, reader);
    std::vector<Curve::Key> keys;
    for (auto& row : rows) {
      // A row of two, such as [0, 1], leaves both slopes as a new key has them.
      if (row.size() != 2 && row.size() != 4)
        throw BadData("A key of a curve is [time, value] or [time, value, in, out]");
      auto& key = keys.emplace_back(Curve::Key{.Time = row[0], .Value = row[1]});
      if (row.size() == 4) std::tie(key.SlopeIn, key.SlopeOut) = std::pair(row[2], row[3]);
    }
    *static_cast<Curve*>(field) = Curve(std::move(keys));
  }

  void Write(const void* field, FieldOption options, Json& data) const override {
    Rows rows;
    for (auto& key : static_cast<const Curve*>(field)->Keys()) {
      // Writes the slopes too, so a key read from two numbers comes back as four.
      rows.push_back({key.Time, key.Value, key.SlopeIn, key.SlopeOut});
    }
    FieldTypeOf<Rows>().Write(&rows, options, data);
  }

  void Copy(void* to, const void* from) const override { *static_cast<Curve*>(to) = *static_cast<const Curve*>(from); }

 private:
  using Rows = std::vector<std::vector<float>>;
};

}  // namespace

template <>
const FieldType& FieldTypeOf<Curve>() {
  // Static, because callers get a reference that outlives the call.
  static constexpr CurveField type{};
  return type;
}

}  // namespace engine
