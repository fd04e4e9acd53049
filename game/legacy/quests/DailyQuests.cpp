/*
 * Holds the day's quests and decides when the backend is asked for them. RequestQuests either
 * announces the list it has or starts Load, which replaces the list, tells of new rewards and then
 * announces the change. The time of the last request links them: once it is cleared, the next call
 * asks anew, and an answer still on its way is dropped.
 */
#include "game/legacy/quests/DailyQuests.h"

#include <boost/algorithm/string/classification.hpp>
#include <boost/algorithm/string/split.hpp>

#include "engine/files/Preferences.h"
#include "engine/frame/Clock.h"
#include "game/api/endpoints/MissionRequests.h"
#include "game/api/requests/Api.h"
#include "game/api/rewards/RewardParserUtils.h"
#include "game/legacy/quests/DailyInfo.h"

namespace legacy {

namespace {

// Stars have no part in the sum, and a promo code of an unknown service is left out.
void Add(const DailyRewards& rewards, api::RewardData& sum) {
  sum.GlintraPoints += rewards.GlintraPoints;
  if (!rewards.PromoCode) return;
  auto service = ParseEnum<api::PromoCodeService>(rewards.PromoCode->Service);
  if (service) sum.PromoCodes.push_back({*service});
}

}  // namespace

void DailyQuests::RequestQuests(api::Failures failures) {
  // Stored before any return, because a request already under way reads it when it fails: the
  // latest caller decides.
  _failures = failures;
  // In seconds.
  constexpr double RequestCooldown = 60;
  if (_ctx.Info->Status()->Value() != DailyStatus::Available) {
    _requestedAt.reset();
    _quests.clear();
    return _questsChanged.OnNext();
  }
  if (_isLoading->Value()) return;
  // Asked at second 100, the list still serves at 159; at 160 the backend is asked again.
  bool isFresh = _requestedAt && The<Clock>().RealTime() - *_requestedAt < RequestCooldown;
  isFresh ? _questsChanged.OnNext() : void(Load());
}

Task<> DailyQuests::Load() {
  auto answer = The<api::Api>().Get<api::ApiMissionGlintraDaily>()->Execute(api::Failures::Silent);
  _isLoading->Set(true);
  // Set before the wait, so that a SetDirty during it can be noticed afterwards.
  _requestedAt = The<Clock>().RealTime();
  auto response = co_await answer;
  if (IsDisposed()) co_return;
  // Has to precede the repeated request, which would otherwise return at once as already loading.
  _isLoading->Set(false);
  // The player may have got on with them since it was asked.
  if (!_requestedAt) co_return RequestQuests(_failures);
  if (!response->Success) co_return OnRefused(*response);
  bool isRead = api::ReadJson(response->Bytes, "ApiMissionGlintraDaily",
                              [this](const Json& quests) { _quests = ReadDailyQuests(quests); });
  if (!isRead) co_return Fail(api::ErrorType::ServerError);
  TellRewards();
  _questsChanged.OnNext();
}

// Whoever tries again asks anew.
void DailyQuests::Fail(api::ErrorType error) {
  _requestedAt.reset();
  if (_failures == api::Failures::Reported) The<api::ErrorHandler>().RaiseError(error);
}

void DailyQuests::OnRefused(const api::ApiResponse& response) {
  _quests.clear();
  if (response.StatusCode != 500) {
    return Fail(api::ErrorHandler::MeaningOf(response).value_or(api::ErrorType::ServerError));
  }
  // So the backend says that there are none any more.
  _ctx.Info->EndDaily();
  _questsChanged.OnNext();
}

// The device remembers those of the day of which the player has been told.
void DailyQuests::TellRewards() {
  auto key = "DAILY_QUESTS_REWARDED" + _ctx.UserId->Value();
  std::vector<std::string> told, done;
  boost::split(told, The<Preferences>().Text(key), boost::is_any_of(","));
  api::RewardData reward;
  for (auto& quest : _quests) {
    if (!quest.IsCompleted()) continue;
    done.push_back(quest.Id);
    if (std::ranges::count(told, quest.Id) == 0) Add(quest.Rewards, reward);
  }
  // Replaces the stored ids instead of adding to them. With "a" stored and both a and b done, b
  // alone is rewarded and "a,b" is kept.
  The<Preferences>().Set(key, fmt::format("{}", fmt::join(done, ",")));
  if (reward.IsEmpty()) return;
  api::RewardParserUtils::SetDirtyByReward(reward);
  _ctx.RewardClaimed->Execute(reward);
  _earned.OnNext(reward);
}

}  // namespace legacy
