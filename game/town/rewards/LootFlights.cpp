/*
 * Turns granted loot into flying effects and ties its booking to their completion. Each effect
 * carries a callback that holds copies of the loot and of the two commands, so nothing depends on
 * the sender still being there. FlyAll sends several effects that share one booking, FlyFirst
 * sends exactly one, and both end in Book.
 */
#include "game/town/rewards/LootFlights.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/data/loot/RewardsExtensions.h"

namespace town {

namespace {

// Limits only what is seen: 3 coins fly as 3 particles and 500 as 7, while the effect's amount
// stays 500.
constexpr int MostParticles = 7;

std::vector<RewardFxSceneEvent> EffectsOf(const data::RewardMap& loot, Vec3 from) {
  std::vector<RewardFxSceneEvent> effects;
  for (auto [type, amount] : data::ToRewardFxTypesDictionary(loot)) {
    if (amount < 1) continue;
    effects.push_back({.WorldPosition = from,
                       .Amount = amount,
                       .ParticleCount = std::min(amount, MostParticles),
                       .RewardType = type});
  }
  return effects;
}

}  // namespace

void LootFlights::FlyAll(const data::RewardMap& loot, Vec3 from, bool needSync) const {
  // Each effect gets its own copy of this callback, so the flag is held by a shared pointer; a
  // plain bool would be copied along, and each arrival would book the loot again.
  auto bookOnce = [flights = *this, loot, needSync, isBooked = std::make_shared<bool>(false)] {
    if (!std::exchange(*isBooked, true)) flights.Book(loot, needSync);
  };
  for (auto& effect : EffectsOf(loot, from)) {
    effect.OnComplete = bookOnce;
    PlayRewardFx->Execute(effect);
  }
}

void LootFlights::FlyFirst(const data::RewardMap& loot, Vec3 from, Vec2 anchoredOffset,
                           std::function<void()> onArrival) const {
  auto effects = EffectsOf(loot, from);
  // Loot without a positive amount still sends an effect with no particles, because onArrival and
  // the booking hang on its completion.
  auto effect = effects.empty() ? RewardFxSceneEvent{.WorldPosition = from, .ParticleCount = 0} : effects.front();
  effect.AnhoredOffset = anchoredOffset;
  effect.OnComplete = [flights = *this, loot, onArrival = std::move(onArrival)] {
    TryInvoke(onArrival);
    flights.Book(loot);
  };
  PlayRewardFx->Execute(effect);
}

void LootFlights::Book(const data::RewardMap& loot, bool needSync) const {
  RewardReceived->Execute(RewardReceivedEvent::Of(loot, needSync));
}

}  // namespace town
