/*
 * Works out missing slopes once, at construction, so that evaluation only has to find the two keys
 * around a time and blend them.
 */
#include "engine/math/Curve.h"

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
    // An end key stands in for its own missing neighbour: (0, 0), (0.5, 1.2), (1, 1) get the
    // slopes 2.4, 1 and -0.4.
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
  // Slopes are per unit of time, while the last argument runs from 0 to 1 between the keys, hence
  // `length`.
  return HermiteAt(from.Value, next->Value, from.SlopeOut * length, next->SlopeIn * length,
                   (time - from.Time) / length);
}

}  // namespace engine
