/*
 * Opens the reward window for minigame wins that were not seen in time. Both the start of the town
 * and each newly arrived report lead to the same wait for an idle main screen, after which the
 * unseen rewards are taken and shown one by one.
 */
#include "game/town/rewards/LateWinsLogic.h"

#include "engine/data/Records.h"
#include "engine/tasks/Waits.h"
#include "game/api/minigames/WinReports.h"
#include "game/data/loot/RewardsExtensions.h"

namespace town {

LateWinsLogic::LateWinsLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, The<api::WinReports>().Arrived().Subscribe([this] { HandOver(); }));
  // Picks up reports that came before the subscription.
  HandOver();
}

Task<> LateWinsLogic::HandOver() {
  // Whoever goes on to the next game sees none of them, and finds them here afterwards.
  co_await WaitUntil([this] { return IsDisposed() || _ctx.IsMainScreenIdle->Value(); });
  // Leaves before anything is taken, so the rewards remain unseen for a later instance.
  if (IsDisposed()) co_return;
  for (auto& reward : The<api::WinReports>().TakeUnseenRewards()) {
    // Wrapped separately for each reward, so that one unreadable record doesn't cost the player
    // the rest.
    LogFailures([&] {
      data::RewardMap loot;
      for (auto [type, amount] : data::ToRewardTypesDictionary(FromJson<data::DeliveredLoot>(reward))) {
        if (amount > 0) loot[type] = amount;
      }
      if (!loot.empty()) _ctx.OpenRewardObtain->Execute({.Rewards = loot, .IsLate = true});
    });
  }
}

}  // namespace town
