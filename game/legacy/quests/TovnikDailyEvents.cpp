/*
 * Decides when the quest announcement and the earned rewards may come up, which for both is while
 * the main screen is idle. Each event watches its sources, works out in Update whether it is
 * wanted, and shows its state in OnRun. The announcement also depends on the quest status, the
 * reward on there being something to give.
 */
#include "game/legacy/quests/TovnikDailyEvents.h"

#include "game/legacy/events/GameEventsPrefs.h"
#include "game/legacy/quests/DailyInfo.h"
#include "game/legacy/rewards/claim/RewardScreenStatics.h"

namespace legacy {

TovnikDailyOpenEvent::TovnikDailyOpenEvent(Ctx ctx) : GameEvent(ctx.DailyOpenEventState), _ctx(std::move(ctx)) {
  // A player who has had the announcement is done here: without the subscriptions below, Update
  // never runs for them.
  if (GetEventPref(PreferenceKey()) == EventState::Completed) {
    Complete();
    return;
  }
  AddTo(this, _ctx.DailyInfo->Status()->Subscribe([this] { Update(); }));
  AddTo(this, _ctx.IsMainScreenIdle->Subscribe([this] { Update(); }));
}

// The user id in the key keeps players on one device apart.
std::string TovnikDailyOpenEvent::PreferenceKey() const { return std::string(EventPrefKeys::DailyOpen) + _ctx.UserId; }

// Nobody is promised quests that they don't get.
void TovnikDailyOpenEvent::Update() {
  auto status = _ctx.DailyInfo->Status()->Value();
  bool hasDaily = status == DailyStatus::Available || status == DailyStatus::Unlocked;
  SetWanted(hasDaily && _ctx.IsMainScreenIdle->Value());
}

void TovnikDailyOpenEvent::OnRun() { ShowState("main_to_daily_open_event", {}, PreferenceKey()); }

TovnikDailyRewardEvent::TovnikDailyRewardEvent(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.Earned.Subscribe([this](const api::RewardData& reward) {
    // Rewards add up until they can be shown: 10 points and then 5 are given as 15, with the promo
    // codes of both.
    _reward.GlintraPoints += reward.GlintraPoints;
    std::ranges::copy(reward.PromoCodes, std::back_inserter(_reward.PromoCodes));
    Update();
  }));
  AddTo(this, _ctx.IsMainScreenIdle->Subscribe([this] { Update(); }));
}

void TovnikDailyRewardEvent::Update() { SetWanted(_ctx.IsMainScreenIdle->Value() && !_reward.IsEmpty()); }

void TovnikDailyRewardEvent::Refresh() {
  // The state goes back first, so that Update judges an event that is ready to run again, with
  // whatever was earned meanwhile.
  _state->Set(EventState::Idle);
  Update();
}

void TovnikDailyRewardEvent::OnRun() {
  // Taking the reward out empties _reward, so the same one isn't given twice and later ones start
  // from nothing.
  The<RewardScreenStatics>().CommonReward = std::exchange(_reward, {});
  ShowState("daily_reward_screen_show",
            [](const std::string& from, const std::string&) { return from == "daily_reward_to_claim"; });
}

}  // namespace legacy
