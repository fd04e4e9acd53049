#pragma once

namespace engine {

// A value over time, drawn by a designer through a few keys. Before the first key and after the last it stays as it is
// there. A new one is the straight line from (0, 0) to (1, 1).
//
// In data it is a list of keys, each a list of time and value: `[[0, 0], [0.7, 1.2], [1, 1]]`. Both slopes may follow.
class Curve {
 public:
  struct Key {
    // The curve takes its slope here from the keys on both sides.
    static constexpr float Smooth = std::numeric_limits<float>::quiet_NaN();

    float Time = 0;
    float Value = 0;
    // How steep the curve arrives and leaves, in units of value per unit of time.
    float SlopeIn = Smooth;
    float SlopeOut = Smooth;

    bool operator==(const Key&) const = default;
  };

  Curve() : Curve({{0, 0}, {1, 1}}) {}
  // The keys come in the order of their times.
  explicit Curve(std::vector<Key> keys);

  float At(float time) const;

  // With all slopes worked out.
  const std::vector<Key>& Keys() const { return _keys; }

  bool operator==(const Curve&) const = default;

 private:
  std::vector<Key> _keys;
};

}  // namespace engine
