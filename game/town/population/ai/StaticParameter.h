#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Curve.h"

namespace town::population {

// How a need of a character grows: from a position between 0 and 1 to its value.
struct ParameterAsset final : Object {
  engine::Curve Curve;

  void Fields(engine::Fields& f);
};

// A need of one character, which changes slowly.
class StaticParameter {
 public:
  // At a random position, so that no two characters are alike.
  explicit StaticParameter(Ref<ParameterAsset> asset);

  float Value() const { return _asset->Curve.At(_position); }
  float Position() const { return _position; }
  void SetPosition(float position) { _position = std::clamp(position, 0.0f, 1.0f); }
  void Advance(float way) { SetPosition(_position + way); }

 private:
  Ref<ParameterAsset> _asset;
  float _position;
};

}  // namespace town::population
