#pragma once

#include "game/town/population/ai/BehaviorLock.h"
#include "game/town/population/ai/StaticParameter.h"
#include "game/town/population/walkers/CharacterBody.h"

namespace town::population {

// What all behaviours and qualifiers of one character share. The town and the library each add their own.
struct WalkerContext : Object {
  WalkerContext(Ref<CharacterBody> character, Ref<ParameterAsset> stamina, bool isNewCharacter)
      : Character(std::move(character)), Stamina(std::move(stamina)), IsNewCharacter(isNewCharacter) {}

  // Lets so much time pass for its needs.
  virtual void UpdateParameters(float seconds) { Stamina.Advance(seconds * 0.01f); }
  // Somewhere to walk to.
  virtual Vec3 GetRandomPoint() const = 0;
  virtual void ShowHappyEmoji(float seconds) const = 0;

  Ref<CharacterBody> Character;
  BehaviorLock Lock;
  // Its position rises all the time, and falls during a rest.
  StaticParameter Stamina;
  // Just bought, and yet to look around.
  bool IsNewCharacter;
  // Has the character decide at once, locked or not.
  std::function<void()> ForceResolve;
};

}  // namespace town::population
