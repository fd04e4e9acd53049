/*
 * Counts taps on the snowman and, when a randomly drawn number is reached, either claims a present
 * or shows a line of speech. The first tap only asks the backend when the next present is due, and
 * later taps compare that time with the server's clock. A claim runs as a chain of tasks from the
 * tap through the star to the reward menu, and two flags keep further taps out while a request or
 * an award is under way.
 */
#include "game/legacy/snowman/SnowManEntity.h"

#include "engine/random/Random.h"
#include "engine/tasks/Waits.h"
#include "game/analytics/named/AnalyticsEvents.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/api/player/ResourcesParser.h"
#include "game/api/rewards/RewardParserUtils.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/menus/AnswerWait.h"
#include "game/legacy/menus/ShowMenu.h"
#include "game/legacy/pinatas/PinataRequests.h"
#include "game/legacy/rewards/claim/RewardScreenStatics.h"
#include "game/legacy/snowman/SnowManView.h"
#include "game/network/http/ServerTime.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"

namespace legacy {

using analytics::AnalyticsApi;
using analytics::AnalyticsEvents;
using core::TimeScaler;
using ui::zorvik::ZorvikScreen;

SnowManEntity::SnowManEntity(Ctx ctx)
    : _ctx(std::move(ctx)), _speech(TryInvoke(_ctx.GetLocaleKeysCollection, SnowmanLocalesCollectionId)) {
  // Without a drawn target it would stay 0, and the first counted tap would already be enough.
  ResetTapCount();
  AddTo(this, _ctx.TapPerform.Subscribe([this](const Ref<Object>& tapped) {
    if (auto view = tapped.As<SnowManView>()) OnTap(view);
  }));
}

void SnowManEntity::ResetTapCount() {
  _tapCount = 0;
  _tapTarget = The<Random>().Int(MinTapCount, MaxTapCount + 1);
}

void SnowManEntity::OnTap(const Ref<SnowManView>& view) {
  if (_timeUpdateInProgress || _awardInProgress) return;
  // The tap that asks is not counted and plays nothing; the counting begins once the time is
  // known.
  if (!_nextRewardTime) return void(UpdateNextRewardTime());
  The<AnalyticsApi>().ReportEvent(AnalyticsEvents::snowman_tap);
  view->PlayAnim();
  // With a target of 7, six taps only play, and the seventh starts a new count and brings the
  // present or the speech.
  if (++_tapCount < _tapTarget) return;

  ResetTapCount();
  if (The<network::ServerTime>().UtcNow() >= *_nextRewardTime) {
    view->HideSpeechBubble();
    ShowAward(view);
  } else if (auto speech = _speech.GetNextSpeech(); !speech.empty()) {
    view->ShowSpeechBubble(speech);
  }
}

Task<> SnowManEntity::UpdateNextRewardTime() {
  _timeUpdateInProgress = true;
  auto pinata = co_await RequestPinata(this, PinataId);
  // After a failure the time stays empty, so the next tap asks again.
  if (pinata) _nextRewardTime = pinata->NextRewardAvailableAt;
  _timeUpdateInProgress = false;
}

Task<> SnowManEntity::ShowAward(Ref<SnowManView> view) {
  _awardInProgress = true;
  // Forgotten before the claim, so that if no new time comes back, the next tap asks the backend
  // instead of claiming by the old one.
  _nextRewardTime.reset();
  try {
    co_await GiveAward(view);
  } catch (const OperationCancelled&) {
    throw;
  } catch (...) {
    // Swallowed here so that the flag below is still cleared and he answers taps again.
    Log::Exception();
  }
  _awardInProgress = false;
}

Task<> SnowManEntity::GiveAward(Ref<SnowManView> view) {
  // The counters roll on from what there is before.
  co_await LockResourcesCount();
  auto claim = co_await WaitForAnswer(ClaimPinata(PinataId, api::Failures::Silent));
  if (IsDisposed()) co_return;
  if (claim) _nextRewardTime = claim->NextRewardTime;
  auto reward = claim ? claim->GetRewardData() : std::nullopt;
  if (!reward) {
    // It may have been granted all the same.
    auto& parsers = The<api::ApiData>();
    parsers.Get<api::ActionPointsParser>()->RequestAnew();
    parsers.Get<api::ResourcesParser>()->RequestAnew();
    co_return Log::Warning("SnowMan WARNING: some went wrong with update next reward");
  }
  The<AnalyticsApi>().ReportEvent(AnalyticsEvents::snowman_reward, ToText({{"reward", reward->ToString()}}));

  // Whoever looks at something else by now, or where he has gone, finds it in the counters.
  if (!view || core::graph::StateMachine::GetActiveNode()->StateId != "main_screen_idle") {
    api::RewardParserUtils::SetDirtyByReward(reward);
    co_return _ctx.RewardClaimed->Execute(*reward);
  }
  ZorvikScreen::LockInput();
  co_await view->ShowStar();
  if (IsDisposed()) co_return;
  // Staged before the menu opens.
  The<RewardScreenStatics>().CommonReward = reward;
  if (!ShowMenu("main_to_claim")) {
    // The player has it all the same.
    ZorvikScreen::UnlockInput();
    api::RewardParserUtils::SetDirtyByReward(reward);
  }
  _ctx.RewardClaimed->Execute(*reward);

  do {
    // One frame passes before the first look at the time scale, so a pause that comes with the
    // menu can still be noticed. The star stays until that pause is over.
    co_await DelayFrames(1);
  } while (The<TimeScaler>().Status() == TimeScaler::TimeStatus::Paused);
  // The view may have gone during the waits, so it is checked anew.
  if (view) co_await view->HideStar();
}

}  // namespace legacy
