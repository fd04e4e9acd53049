#pragma once

#include "standins/backend/town/Shop.h"
#include "standins/backend/town/Town.h"

namespace journeys {

namespace backend = standins::backend;

// Something in the shop, as it is offered now.
struct Offer {
  bool Is(backend::ItemKind kind) const { return Item && Item->Kind() == kind; }

  int64_t Id = 0;
  std::string Name;
  backend::Category Category{};
  backend::OfferStatus Status{};
  backend::Loot Price;
  // A pack has none.
  const backend::Item* Item = nullptr;
};

// A district's spot, and for a decor also its cell there.
struct Site {
  int64_t DistrictId = 0;
  IntVec2 Spot{0, 0}, Cell{0, 0};
};

// A mission as the player has it now.
struct Quest {
  int64_t Id = 0;
  std::string BusinessId;
  bool IsReached = false, IsLocked = false;
  // What counts for it: events of this name, whose subject begins so.
  std::string Event, Subject;
};

// All that a `Newcomer` can do, whether on the screen or straight at the backend. Each takes its time.
class Hands {
 public:
  virtual ~Hands() = default;

  virtual DateTime Now() = 0;
  // What the screens would tell, without the walk there. These change nothing.
  virtual Json State() = 0;
  virtual Json Ask(HttpMethod method, const std::string& path) = 0;

  virtual void TakeFirstSteps() = 0;
  // Of match-three, one after the other. Answers how many were won.
  virtual int PlayLevels(int count) = 0;
  // The merge-two game, until its energy is gone. Answers how many orders were filled.
  virtual int PlayMerge() = 0;
  virtual void Buy(const Offer& offer, const Site& site) = 0;
  virtual void Move(const backend::Placed& decor, const backend::Item& item, const Site& from, const Site& to) = 0;
  // By way of what asks for it.
  virtual void UseService(const Quest& quest) = 0;
  virtual void UseService(const Offer& locked) = 0;

  // All that are finished.
  virtual void ClaimMissions() = 0;
  virtual void ClaimLevel(int level) = 0;
  virtual void ClaimGift() = 0;
  virtual void CollectStar(const Site& district) = 0;
  virtual void EmptyPinata(const std::string& id) = 0;

  virtual void Idle(TimeSpan time) = 0;
  virtual void StayAway(TimeSpan time) = 0;
};

}  // namespace journeys
