/*
 * Switches on the first activator of the wanted kind, with a sound and an event, or takes all
 * powers at once.
 */
#include "game/minigames/runner/bonuses/BonusDistributor.h"

#include "engine/scene/Register.h"
#include "engine/sound/Sounds.h"

namespace minigames::runner {

COMPONENT(BonusDistributor)

void BonusDistributor::Distribute(BonusType type) {
  auto activator = std::ranges::find(BonusActivators, type, [](auto& each) { return each->GetBonusType(); });
  if (activator == BonusActivators.end()) return;
  (*activator)->Activate();
  The<Sounds>().Play("event:/MiniGames/Runner/Power");
  _bonusReceived.OnNext(type);
}

void BonusDistributor::DeactivateAll() {
  for (auto& activator : BonusActivators) activator->Deactivate();
  // `Deactivate` sends no `Expired`, so listeners learn of the loss from this alone.
  _allTaken.OnNext();
}

}  // namespace minigames::runner
