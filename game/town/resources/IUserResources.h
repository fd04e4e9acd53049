#pragma once

#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/data/loot/RewardType.h"

namespace town {

// What the player has of each thing that can be counted, as far as the game knows. Nobody keeps a copy.
class IReadOnlyUserResources {
 public:
  virtual ~IReadOnlyUserResources() = default;

  // Tells the type, the old and the new amount of every change, also of one that leaves the amount as it was.
  virtual Observable<data::RewardType, int, int> OnChange() const = 0;
  // Throws for a type that was never set.
  virtual Ref<ReadOnlyProperty<int>> Get(data::RewardType type) const = 0;
};

// The same for those who book prices and rewards. The backend books them, too, and isn't told from here.
class IUserResources : public IReadOnlyUserResources {
 public:
  virtual void Add(data::RewardType type, int count) = 0;
  // Never below 0.
  virtual void Subtract(data::RewardType type, int count) = 0;
  virtual void Set(data::RewardType type, int count) = 0;

  // Takes the backend's amounts as soon as it tells them.
  virtual Task<> Update(std::vector<data::RewardType> types) = 0;

  // For a claim during which the player can go on, to be kept until its reward has been handed over.
  virtual std::shared_ptr<void> BeginClaim() = 0;
  // Until nothing is being claimed, paid or booked. Answers how many changes there have been.
  virtual Task<int> WhenSettled() = 0;
  virtual bool IsSettledSince(int changes) const = 0;
};

// Everybody who takes amounts from an answer of the backend asks like this. It knows a reward before the game has
// booked it, so it is asked while nothing is being booked, and again if something was meanwhile.
template <class Ask>
std::invoke_result_t<Ask> ReadBetweenBookings(Ref<IUserResources> resources, Ask ask) {
  while (true) {
    int changes = co_await resources->WhenSettled();
    auto answer = co_await ask();
    if (resources->IsSettledSince(changes)) co_return answer;
  }
}

}  // namespace town
