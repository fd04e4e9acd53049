#pragma once

#include "engine/base/Runtime.h"
#include "engine/tweens/Tween.h"

namespace engine {

// Moves all tweens of the game, once in a frame.
class Tweens final : public Module {
 public:
  Tweens();
  ~Tweens() override;

  // Those of a target, at its end if it is to be completed; an endless one stays where it is.
  void End(const Object* target, bool complete);

 private:
  friend class Tween;

  void Add(Tween& tween) { _tweens.emplace_back(&tween); }
  void Run();

  std::vector<Ref<Tween>> _tweens;
};

// Ends all tweens of exactly this target or owner where they are, also those in sequences.
void KillTweens(const Ref<Object>& target);

// The same, once each has gone to its end. Endless ones stay where they are.
void CompleteTweens(const Ref<Object>& target);

// Kills a tween that there may be.
void Cancel(const Ref<Tween>& tween);

}  // namespace engine
