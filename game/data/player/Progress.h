#pragma once

#include "engine/data/Fields.h"

namespace data {

// How far the player has come towards something.
struct Progress {
  struct ProgressCounter {
    int Current = 0;
    int Target = 0;

    void Fields(engine::Fields& f);

    // From 0 to 1. Without a target it is 0.
    float RelativeProgress() const;
  };

  ProgressCounter Counter;

  void Fields(engine::Fields& f);

  // From 0 to 1. Without a target, anything counts as all.
  float ToFloat() const;
};

struct LevelWithProgress {
  int CurrentLevel = 0;
  data::Progress Progress;

  void Fields(engine::Fields& f);
};

}  // namespace data
