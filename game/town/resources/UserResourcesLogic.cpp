#include "game/town/resources/UserResourcesLogic.h"

#include "engine/base/Log.h"

namespace town {

void UserResourcesLogic::Add(data::RewardType type, int count) {
  if (!_resources.contains(type)) _resources.emplace(type, New<Property<int>>(0));
  _booked[type] += count;
  Change(type, AmountOf(type) + count);
}

void UserResourcesLogic::Subtract(data::RewardType type, int count) {
  if (!_resources.contains(type)) return Log::Error("UserResourcesLogic.Subtract: {} not found", NameOf(type));
  int amount = AmountOf(type);
  if (amount < count) {
    Log::Error("UserResourcesLogic.Subtract: trying to subtract {} out of {}, type={}", count, amount, NameOf(type));
  }
  _booked[type] -= count;
  Change(type, std::max(0, amount - count));
}

void UserResourcesLogic::Set(data::RewardType type, int count) {
  if (_resources.contains(type)) return Change(type, count);
  _resources.emplace(type, New<Property<int>>(0));
  Change(type, count);
  _onChange->Execute(type, 0, count);
}

Task<> UserResourcesLogic::Update(data::RewardType type) {
  auto amount = co_await _requests->Request(type);
  if (!IsDisposed() && amount) Set(type, *amount);
}

Task<> UserResourcesLogic::Update(std::vector<data::RewardType> types) {
  auto before = _booked;
  auto fresh = co_await _requests->Request(std::move(types));
  if (IsDisposed()) co_return;
  for (auto [type, amount] : fresh) {
    int now = std::max(0, amount + _booked[type] - before[type]);
    if (!_resources.contains(type) || now != AmountOf(type)) Set(type, now);
  }
}

void UserResourcesLogic::OnDispose() {
  for (auto& [type, amount] : _resources) amount->Dispose();
}

void UserResourcesLogic::Change(data::RewardType type, int amount) {
  int old = AmountOf(type);
  _resources.at(type)->Set(amount);
  _onChange->Execute(type, old, amount);
}

}  // namespace town
