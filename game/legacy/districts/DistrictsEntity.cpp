/*
 * Decides when DistrictMining asks for news: after a load, on a socket message about issued
 * rewards and, with the feature on, for a known player, changed buildings, refreshed products and
 * a reward that is due.
 */
#include "game/legacy/districts/DistrictsEntity.h"

#include "engine/streams/MessageBroker.h"
#include "engine/streams/Timers.h"
#include "game/api/parsers/ApiSocketMessageParser.h"
#include "game/legacy/products/Products.h"

namespace legacy {

namespace {

// There are new rewards.
bool IsMiningMessage(const std::string& notification) {
  return api::ParseBytesToObject<api::SocketMessage>(notification).operation == "regional-mining-issued";
}

}  // namespace

DistrictsEntity::DistrictsEntity(Ctx ctx) : _mining(AddTo(this, New<DistrictMining>(ctx.RewardClaimed))) {
  auto updateAll = [mining = _mining] { mining->UpdateAll(); };
  AddTo(this, ctx.TovnikLoaded->Where([](bool isLoaded) { return isLoaded; }).Subscribe(updateAll));
  AddTo(this, ctx.Notifications.Where(IsMiningMessage).Subscribe(updateAll));
  // The two subscriptions above hold even with the feature off.
  if (!ctx.FeatureEnabled) return;
  AddTo(this, ctx.UserId->Where([](const std::string& id) { return !id.empty(); }).Subscribe(updateAll));
  AddTo(this, ctx.BuildingsChanged.Subscribe([mining = _mining] { mining->UpdateStats(); }));
  // Partners and seasons bring some to the open town, and the rewards grow with them.
  AddTo(this, The<MessageBroker>().Receive<ProductsRefreshedResponseMessage>().Skip(1).Subscribe(updateAll));

  // Until there are new rewards.
  constexpr double Minute = 60;
  // The lambda keeps its last update, which starts out as done. A tick asks again only if the time
  // left is below zero and that update has ended, so slow answers don't pile up.
  AddTo(this, Interval(Minute, TimeKind::Real).Subscribe([mining = _mining, update = Task<>::Done()]() mutable {
    if (mining->TimeToNextLoot() < TimeSpan() && update.IsDone()) update = mining->UpdateAll();
  }));
}

}  // namespace legacy
