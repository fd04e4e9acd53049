/*
 * Turns the length of a merge combo into the pitch of one sound and plays it.
 */
#include "game/minigames/merge/sounds/MergeSoundView.h"

#include "engine/random/Random.h"
#include "engine/sound/SoundEmitter.h"

namespace minigames::merge {

COMPONENT(MergeSoundView)

void MergeSoundView::Fields(engine::Fields& f) {
  f("Emitter", Emitter);
  f("MaxStage", MaxStage);
  f("RandomSpread", RandomSpread);
}

void MergeSoundView::PlayStage(int stage) const {
  float share = MaxStage < 1 ? 0 : float(std::clamp(stage, 0, MaxStage)) / float(MaxStage);
  float detuned = RandomSpread > 0 ? The<Random>().Float(-RandomSpread, RandomSpread) : 0;
  // With a spread of 0.1 the middle runs from 0.1 to 0.9, so the detuned value stays within 0 and
  // 1.
  Emitter->SetParameter("MergeItemsPinch", detuned + std::lerp(RandomSpread, 1 - RandomSpread, share));
  Emitter->Play();
}

}  // namespace minigames::merge
