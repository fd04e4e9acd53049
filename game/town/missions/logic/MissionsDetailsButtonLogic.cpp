/*
 * Carries out a click on the button of a mission's card: it opens a page, the shop or the mini
 * games, goes back, or claims the reward. A claim raises a shared flag, locks input while the
 * answer is awaited, starts an update of the missions on its own, and then shows the reward. The
 * coroutines can resume after disposal, so they test `IsDisposed` after a wait before they use the
 * context again.
 */
#include "game/town/missions/logic/MissionsDetailsButtonLogic.h"

#include "engine/base/Log.h"
#include "engine/tasks/CompletionSource.h"
#include "engine/tasks/Waits.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/input/ClaimLock.h"
#include "game/town/ui/widgets/WaitSign.h"

namespace town::missions {

void MissionsDetailsButtonLogic::HandleButtonClicked(const ClickParams& click) {
  // An override replaces the whole action, so no clickout is reported and nothing is claimed.
  if (auto instead = _ctx.MissionDetailsButtonOverride->Value()) {
    Log::Info("Mission button action ({}) is overriden", click.MissionId);
    return instead->Execute();
  }
  auto type = click.ClickType;
  Log::Info("Missions Button Clicked: ClickType = {}, MissionId = {}, Link = {}", NameOf(type), click.MissionId,
            click.Link);
  if (type == ClickType::None) return TryInvoke(_ctx.UiRouteUndo);
  // A claim is reported in `ClaimAndShow` instead, once it has been granted.
  if (type != ClickType::ClaimReward) _ctx.Analytics->SendClickout(click);

  if (type == ClickType::AboutGlintra) {
    TryInvoke(_ctx.OpenWebView, _ctx.GlintraUrl);
  } else if (!click.Link.empty()) {
    // Comes before the remaining types, so a Games click that carries a link opens the web view
    // and not the mini games.
    TryInvoke(_ctx.OpenWebView, click.Link);
  } else if (type == ClickType::ClaimReward) {
    ClaimMissionReward(click.MissionId);
  } else if (type == ClickType::Shop) {
    OpenShopFor(click.MissionId);
  } else if (type == ClickType::Games) {
    TryInvoke(_ctx.OpenMiniGames);
  } else {
    Log::Error("Unhandled click type: {}", NameOf(type));
    TryInvoke(_ctx.UiRouteUndo);
  }
}

Task<> MissionsDetailsButtonLogic::OpenShopFor(int64_t missionId) {
  auto shopItemId = co_await _ctx.WaitSign->LockInputDuring(_ctx.Missions->GetShopItemId(missionId));
  if (IsDisposed()) co_return;
  if (shopItemId) {
    TryInvoke(_ctx.OpenShopCard, *shopItemId);
  } else {
    TryInvoke(_ctx.OpenShop);
  }
}

Task<> MissionsDetailsButtonLogic::ClaimMissionReward(int64_t missionId) {
  // Turns away a second claim while the flag is up, which lasts until the reward has been shown.
  if (_ctx.IsAwaitClaimReward->Value()) co_return;
  _ctx.IsAwaitClaimReward->Set(true);
  bool wasShown = false;
  // Failures are caught so that the code below still lowers the flag; otherwise later claims would
  // be turned away.
  try {
    wasShown = co_await ClaimAndShow(missionId);
  } catch (const OperationCancelled&) {
  } catch (...) {
    Log::Exception();
  }
  if (IsDisposed()) co_return;
  _ctx.IsAwaitClaimReward->Set(false);
  if (wasShown) TryInvoke(_ctx.CloseRewardScreen);
}

Task<bool> MissionsDetailsButtonLogic::ClaimAndShow(int64_t missionId) {
  // Held until the reward screen has been asked to open; the early returns let go of it too.
  auto claim = TryInvoke(_ctx.BeginClaim);
  auto rewards = co_await LockInputWhileThere(
      // The town may end before the answer comes, and the card with it.
      _ctx.SetInputLocked, [this] { return !IsDisposed() && TryInvoke(_ctx.IsCardShown); },
      _ctx.Missions->ClaimReward(missionId));
  if (IsDisposed() || !rewards) co_return false;
  // The update takes the mission away.
  _ctx.Analytics->Send(MissionsAnalytics::CardEvent::RewardButtonClicked, missionId);
  UpdateAfterClaim(missionId);

  // They may have followed a link meanwhile.
  if (!TryInvoke(_ctx.IsCardShown)) {
    _ctx.OpenRewardObtain->Execute({.Rewards = *rewards, .IsLate = true});
    // False, so `ClaimMissionReward` leaves out `CloseRewardScreen`.
    co_return false;
  }
  // The callback holds a copy of this source, and completing that copy ends the wait below.
  CompletionSource<> shown;
  _ctx.OpenRewardObtain->Execute({*rewards, [shown] { shown.Complete(); }});
  claim = nullptr;
  co_await shown.GetTask();
  co_return true;
}

// Nobody waits for that.
Task<> MissionsDetailsButtonLogic::UpdateAfterClaim(int64_t missionId) {
  // The backend is given time to hand out the mission that follows.
  co_await Delay(1);
  if (IsDisposed()) co_return;
  co_await _ctx.Missions->UpdateMissions();
  if (!IsDisposed()) _ctx.MissionAccomplished->Execute(missionId);
}

}  // namespace town::missions
