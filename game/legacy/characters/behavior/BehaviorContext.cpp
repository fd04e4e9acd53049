/*
 * Holds what one character knows and needs, built on the walker context of the town. It adds two
 * interests that grow with the time passed in, and a way to show an emoji over the character's
 * view.
 */
#include "game/legacy/characters/behavior/BehaviorContext.h"

#include "game/core/ext/CollectionExtensions.h"

namespace legacy {

void ParametersProvider::Fields(engine::Fields& f) {
  f("Stamina", Stamina);
  f("SocialInterest", SocialInterest);
  f("EnvInterest", EnvInterest);
}

// The base is built before Unit, so it has to read the parameter and not the member.
BehaviorContext::BehaviorContext(Ref<CharacterUnit> unit, const ParametersProvider& parameters)
    : WalkerContext(unit->Body(), parameters.Stamina, unit->IsNewCharacter()),
      Unit(unit),
      SocialInterest(parameters.SocialInterest),
      EnvInterest(parameters.EnvInterest) {}

void BehaviorContext::UpdateParameters(float seconds) {
  constexpr float InterestPerSecond = 0.1f;
  WalkerContext::UpdateParameters(seconds);
  // Ten updates of one second add 1 in all.
  EnvInterest.Advance(seconds * InterestPerSecond);
  SocialInterest.Advance(seconds * InterestPerSecond);
}

void BehaviorContext::ShowHappyEmoji(float seconds) const {
  if (!ShowEmoji) return;
  auto& view = *Unit->View();
  // The id is the instance id in hexadecimal, 255 giving "ff", so a view keeps the same id for all
  // its emojis.
  EmojiParams emoji{{.Id = fmt::format("{:x}", view.Owner().InstanceId()),
                     .ViewKey = DrawOneOf(EmotionsKeys::HappyEmotions),
                     .TargetTransform = &view.GetTransform(),
                     .PlayAnimation = true},
                    seconds};
  ShowEmoji->ExecuteEach(emoji);
}

}  // namespace legacy
