/*
 * Keeps the week of everyday rewards, reads it from the backend and claims today's reward. Each
 * read replaces the week and signals the change; a granted claim alters the week locally, starts a
 * new read and opens the reward window.
 */
#include "game/town/missions/daily/DailyRewardsLogic.h"

#include "engine/base/Log.h"
#include "engine/tasks/UntilAnswered.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/data/loot/RewardsExtensions.h"
#include "game/network/requests/BaseRequest.h"
#include "game/town/ui/widgets/WaitSign.h"

namespace town::missions {

using DailyRewardsRequest = network::BaseGetRequest<"v1", "everyday-reward", UserEverydayRewards>;
using DailyRewardsClaimRequest = network::BasePostRequest<"v1", "everyday-reward/claim">;

DailyRewardsLogic::DailyRewardsLogic(Ctx ctx) : _ctx(std::move(ctx)) { _week.Availability = _ctx.InitialAvailability; }

Task<bool> DailyRewardsLogic::UpdateDays() {
  if (_week.Rewards.empty()) return Ask(_ctx.NetworkClient);
  return UntilAnswered(*this, _askers, [this] { return Ask(Quietly(_ctx.NetworkClient)); });
}

Task<bool> DailyRewardsLogic::Ask(Ref<network::INetworkClient> client) {
  int version = ++_version;
  auto week = co_await DailyRewardsRequest(client).GetAsync();
  // A newer read makes this answer void: if it began as 1 and the version is now 2, the week stays
  // untouched. True means there is nothing to retry.
  if (IsDisposed() || version != _version) co_return true;
  if (!week) co_return false;
  // An answer without rewards keeps the list known so far.
  if (week->Rewards.empty()) week->Rewards = _week.Rewards;
  _week = std::move(*week);
  _changed->Execute();
  co_return true;
}

Task<> DailyRewardsLogic::ClaimReward() {
  int today = _week.Today();
  if (_isClaiming || !_week.IsAvailable() || today >= std::ssize(_week.Rewards)) co_return;
  // Taken before the wait, as a read that ends meanwhile may replace the week.
  auto rewards = data::ToRewardTypesDictionary(_week.Rewards.at(today).LootBundle);

  _isClaiming = true;
  bool isGranted = false;
  try {
    isGranted = co_await _ctx.WaitSign->LockInputDuring(DailyRewardsClaimRequest(_ctx.NetworkClient).PostAsync());
  } catch (const OperationCancelled&) {
  } catch (...) {
    Log::Exception();
  }
  _isClaiming = false;
  if (IsDisposed() || !isGranted) co_return;

  _week.Availability = data::EverydayRewardAvailability::NOT_AVAILABLE;
  // Today counts from 0, so claiming on day 2 makes 3 claimed.
  _week.ClaimedThisWeek = today + 1;
  UpdateDays();
  _ctx.OpenRewardObtain->Execute({.Rewards = std::move(rewards), .IsLate = !TryInvoke(_ctx.IsListShown)});
  // Opening the window runs outside code, which may have disposed this object.
  if (!IsDisposed()) _changed->Execute();
}

}  // namespace town::missions
