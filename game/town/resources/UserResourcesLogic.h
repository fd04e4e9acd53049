#pragma once

#include "engine/streams/Command.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/resources/IUserResources.h"
#include "game/town/resources/UserResourcesRequestFactory.h"

namespace town {

// The town's one mirror of what the player has. Whoever shows a type sets it first.
class UserResourcesLogic final : public BaseDisposable, public IUserResources {
 public:
  explicit UserResourcesLogic(Ref<UserResourcesRequestFactory> requests) : _requests(std::move(requests)) {}

  Observable<data::RewardType, int, int> OnChange() const override { return _onChange; }
  Ref<ReadOnlyProperty<int>> Get(data::RewardType type) const override { return _resources.at(type); }

  void Add(data::RewardType type, int count) override;
  void Subtract(data::RewardType type, int count) override;
  void Set(data::RewardType type, int count) override;
  Task<> Update(data::RewardType type) override;
  Task<> Update(std::vector<data::RewardType> types) override;

 private:
  void OnDispose() override;
  int AmountOf(data::RewardType type) const { return _resources.at(type)->Value(); }
  void Change(data::RewardType type, int amount);

  Ref<UserResourcesRequestFactory> _requests;
  std::map<data::RewardType, Ref<Property<int>>> _resources;
  // The balance of all bookings. An answer doesn't know those that were made since it was asked for.
  std::map<data::RewardType, int> _booked;
  Ref<Command<data::RewardType, int, int>> _onChange = AddTo(this, New<Command<data::RewardType, int, int>>());
};

}  // namespace town
