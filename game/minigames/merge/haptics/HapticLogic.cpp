/*
 * Turns a game cue into a kind of vibration and hands that to the host's callback at once. A cue
 * marked as double gets the same vibration again from a timer.
 */
#include "game/minigames/merge/haptics/HapticLogic.h"

#include "engine/streams/Timers.h"
#include "game/core/invoke/TryInvoke.h"

namespace minigames::merge {

namespace {

constexpr double SecondsBetween = 0.2;

struct Haptic {
  HapticType Type;
  bool IsTwice = false;
};

Haptic HapticOf(HapticCue cue) {
  switch (cue) {
    case HapticCue::OrderCompleted: return {HapticType::HEAVY};
    case HapticCue::NoEnergy: return {HapticType::HEAVY, true};
    case HapticCue::Merge: return {HapticType::SOFT};
    case HapticCue::GeneratorUse: return {HapticType::MEDIUM};
    case HapticCue::BoardIsFull: return {HapticType::HEAVY, true};
  }
  return {HapticType::LIGHT};
}

}  // namespace

void HapticLogic::Play(HapticCue cue) {
  auto haptic = HapticOf(cue);
  TryInvoke(_playHaptic, haptic.Type);
  if (!haptic.IsTwice) return;
  // The subscription belongs to this object, so the second shake isn't meant to outlive it.
  AddTo(this, Timer(SecondsBetween).Subscribe([this, haptic] { TryInvoke(_playHaptic, haptic.Type); }));
}

}  // namespace minigames::merge
