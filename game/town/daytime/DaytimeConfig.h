#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Gradient.h"

namespace town {

class DaytimeView;

// The course of a day, which goes from 0 at midnight to 1 at the next.
struct DaytimeConfig final : Object {
  Ref<DaytimeView> DaytimeTemplate;
  // What lies behind the town, in white light.
  Color Background;
  // Its colours are the light, and their opacity is how far the lamps are on.
  engine::Gradient Gradient;
  // At the start, and whenever the day stands still.
  float InitialDaytime = 0.5f;
  // Seconds between two changes of the light, and those of a whole day.
  float UpdateFrequency = 0;
  float Duration = 0;

  void Fields(engine::Fields& f);
};

}  // namespace town
