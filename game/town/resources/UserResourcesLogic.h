#pragma once

#include "engine/streams/Command.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/resources/IUserResources.h"
#include "game/town/resources/UserResourcesRequestFactory.h"

namespace town {

// The town's one mirror of what the player has. Whoever shows a type sets it first.
class UserResourcesLogic final : public BaseDisposable, public IUserResources {
 public:
  // `mayBookSoon` knows of claims and payments that lock the input, and of rewards on their way to the counters.
  explicit UserResourcesLogic(Ref<UserResourcesRequestFactory> requests, std::function<bool()> mayBookSoon = nullptr)
      : _requests(std::move(requests)), _mayBookSoon(std::move(mayBookSoon)) {}

  Observable<data::RewardType, int, int> OnChange() const override { return _onChange; }
  Ref<ReadOnlyProperty<int>> Get(data::RewardType type) const override { return _resources.at(type); }

  void Add(data::RewardType type, int count) override;
  void Subtract(data::RewardType type, int count) override;
  void Set(data::RewardType type, int count) override;
  Task<> Update(std::vector<data::RewardType> types) override;

  std::shared_ptr<void> BeginClaim() override { return _claims; }
  Task<int> WhenSettled() override;
  bool IsSettledSince(int changes) const override { return IsSettled() && changes == _changes; }

 private:
  void OnDispose() override;
  // Answers whether all of them could be read.
  Task<bool> Read(std::vector<data::RewardType> types);
  bool IsSettled() const;
  int AmountOf(data::RewardType type) const { return _resources.at(type)->Value(); }
  void Change(data::RewardType type, int amount);

  Ref<UserResourcesRequestFactory> _requests;
  std::function<bool()> _mayBookSoon;
  std::map<data::RewardType, Ref<Property<int>>> _resources;
  // Shared by all claims that are under way.
  std::shared_ptr<void> _claims = std::make_shared<bool>();
  int _changes = 0;
  std::map<std::vector<data::RewardType>, int> _askers;
  Ref<Command<data::RewardType, int, int>> _onChange = AddTo(this, New<Command<data::RewardType, int, int>>());
};

}  // namespace town
