#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Curve.h"

namespace match3 {

// How a panel slides into view, and out of it.
struct AnimationCurveStaticData {
  Curve Start, End;

  void Fields(engine::Fields& f) {
    f("Start", Start);
    f("End", End);
  }
};

}  // namespace match3
