#pragma once

#include "engine/scene/Component.h"

namespace engine {
class SoundEmitter;
}

namespace minigames::merge {

// What a merge sounds like. It gets higher with each one that follows from the one before.
class MergeSoundView final : public Component {
 public:
  Ref<SoundEmitter> Emitter;
  // The merge from which on it gets no higher.
  int MaxStage = 9;
  // By how much of its range it is out of tune, at most.
  float RandomSpread = 0;

  void Fields(engine::Fields& f) override;

  // 0 for the first one.
  void PlayStage(int stage) const;
};

}  // namespace minigames::merge
