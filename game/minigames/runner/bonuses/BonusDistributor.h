/*
 * Ties a kind of bonus to the activator that carries it out, and tells listeners what was received
 * or that all was taken.
 */
#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Subject.h"
#include "game/minigames/runner/bonuses/BonusActivator.h"

namespace minigames::runner {

// Gives the robot its powers, and takes them.
class BonusDistributor final : public Component {
 public:
  std::vector<Ref<BonusActivator>> BonusActivators;

  void Fields(engine::Fields& f) override { f("BonusActivators", BonusActivators); }

  void Distribute(BonusType type);
  void DeactivateAll();
  // Comes after the activator was switched on, and on each pickup, renewals too.
  Observable<BonusType> BonusReceived() const { return _bonusReceived; }
  Observable<> AllTaken() const { return _allTaken; }

 private:
  Subject<BonusType> _bonusReceived{this};
  Subject<> _allTaken{this};
};

}  // namespace minigames::runner
