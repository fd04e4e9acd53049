#include "engine/math/Curve.h"

#include "engine/data/FieldTypes.h"
#include "engine/math/Bezier.h"

namespace engine {

namespace {

float Slope(const Curve::Key& from, const Curve::Key& to) {
  return to.Time > from.Time ? (to.Value - from.Value) / (to.Time - from.Time) : 0;
}

}  // namespace

Curve::Curve(std::vector<Key> keys) : _keys(std::move(keys)) {
  for (size_t i = 0; i < _keys.size(); ++i) {
    Key& key = _keys[i];
    float slope = Slope(_keys[i > 0 ? i - 1 : 0], _keys[std::min(i + 1, _keys.size() - 1)]);
    if (std::isnan(key.SlopeIn)) key.SlopeIn = slope;
    if (std::isnan(key.SlopeOut)) key.SlopeOut = slope;
  }
}

float Curve::At(float time) const {
  auto next = std::ranges::find_if(_keys, [time](const Key& key) { return key.Time > time; });
  if (next == _keys.begin()) return _keys.empty() ? 0 : next->Value;
  const Key& from = *std::prev(next);
  if (next == _keys.end()) return from.Value;

  float length = next->Time - from.Time;
  return HermiteAt(from.Value, next->Value, from.SlopeOut * length, next->SlopeIn * length,
                   (time - from.Time) / length);
}

namespace {

class CurveField final : public FieldType {
 public:
  void Read(void* field, const Json& data, FieldReader& reader) const override {
    Rows rows;
    FieldTypeOf<Rows>().Read(&rows, data, reader);
    std::vector<Curve::Key> keys;
    for (auto& row : rows) {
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
  static constexpr CurveField type{};
  return type;
}

}  // namespace engine
