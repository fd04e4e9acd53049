/*
 * Extends the walker's context for characters of the library with two interests that grow over
 * time, and with emojis sent through a command. The stamina is left to the base class.
 */
#include "game/town/population/library/behavior/BehaviorContext.h"

#include "engine/random/Random.h"

namespace town::population::library {

void ParametersProvider::Fields(engine::Fields& f) {
  f("Stamina", Stamina);
  f("SocialInterest", SocialInterest);
  f("EnvInterest", EnvInterest);
}

BehaviorContext::BehaviorContext(Ref<CharacterUnit> unit, const ParametersProvider& parameters)
    : WalkerContext(unit->Body(), parameters.Stamina, unit->IsNewCharacter()),
      Unit(unit),
      SocialInterest(parameters.SocialInterest),
      EnvInterest(parameters.EnvInterest) {}

void BehaviorContext::UpdateParameters(float seconds) {
  constexpr float InterestPerSecond = 0.1f;
  WalkerContext::UpdateParameters(seconds);
  // Both interests advance by 0.1 a second, so half a second adds 0.05.
  EnvInterest.Advance(seconds * InterestPerSecond);
  SocialInterest.Advance(seconds * InterestPerSecond);
}

void BehaviorContext::ShowHappyEmoji(float seconds) const {
  using EmotionsKeys::HappyEmotions;
  if (!ShowEmoji) return;
  auto& view = *Unit->View();
  // The id comes from the view's owner, so emojis of one character share it and those of different
  // characters can be told apart.
  EmojiParams emoji{{.Id = fmt::format("{:x}", view.Owner().InstanceId()),
                     .ViewKey = HappyEmotions.at(The<Random>().Int(0, HappyEmotions.size())),
                     .TargetTransform = &view.GetTransform(),
                     .PlayAnimation = true},
                    seconds};
  ShowEmoji->ExecuteEach(emoji);
}

}  // namespace town::population::library
