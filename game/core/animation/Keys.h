#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Color.h"
#include "engine/math/Curve.h"
#include "engine/math/Mix.h"
#include "engine/scene/Component.h"

// The poses between which designers have views move: positions, sizes, colours. Key 0 is the hidden state and key 1 the
// shown one; a few views have further poses.
namespace core {

template <class T>
class IKeys {
 public:
  virtual ~IKeys() = default;

  virtual int Count() const = 0;
  // An index that there isn't fails.
  virtual void Set(int index, T value) = 0;
  virtual T Get(int index) const = 0;
  // What lies between two keys at this share of the time.
  virtual T Lerp(int from, int to, float time) const = 0;
  virtual void SetCurve(Curve curve) = 0;
};

template <class T>
class BaseKeys : public Component, public IKeys<T> {
 public:
  void Fields(engine::Fields& f) override {
    f("Keys", _keys);
    f("Curve", _curve);
    f("UseCurve", UseCurve);
  }

  int Count() const override { return int(_keys.size()); }
  void Set(int index, T value) override { _keys.at(size_t(index)) = value; }
  T Get(int index) const override { return _keys.at(size_t(index)); }

  T Lerp(int from, int to, float time) const override { return Mix(Get(from), Get(to), EvaluateEase(time)); }

  const engine::Curve& Curve() const { return _curve; }
  void SetCurve(engine::Curve curve) override { _curve = std::move(curve); }

  // Without it, the keys are blended evenly.
  bool UseCurve = true;
  float EvaluateEase(float time) const { return UseCurve ? _curve.At(time) : time; }

 protected:
  explicit BaseKeys(T zero = T(0)) : _keys(2, zero) {}

 private:
  std::vector<T> _keys;
  engine::Curve _curve;
};

class FloatKeys final : public BaseKeys<float> {};
class Vector2Keys final : public BaseKeys<Vec2> {};
class Vector3Keys final : public BaseKeys<Vec3> {};
class Vector4Keys final : public BaseKeys<Vec4> {};

// Never goes beyond its colours, however far the curve swings.
class ColorKeys final : public BaseKeys<Color> {
 public:
  ColorKeys() : BaseKeys({0, 0, 0, 0}) {}

  Color Lerp(int from, int to, float time) const override {
    return Mix(Get(from), Get(to), std::clamp(EvaluateEase(time), 0.0f, 1.0f));
  }
};

}  // namespace core
