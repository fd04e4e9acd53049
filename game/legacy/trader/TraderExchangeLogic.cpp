/*
 * Carries out the exchange of the first offer and settles what the player sees afterwards. The
 * request decides between the reward screen and the error screen, and a request without an answer
 * is settled by loading the offers again and looking whether this one has gone. Either way the
 * counters and the offers are then asked for anew, since the local figures are only provisional.
 */
#include "game/legacy/trader/TraderExchangeLogic.h"

#include "engine/tasks/UntilAnswered.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/api/endpoints/TownRequests.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/api/player/ResourcesParser.h"
#include "game/api/requests/Api.h"
#include "game/core/graph/StateMachine.h"
#include "game/legacy/rewards/claim/RewardScreenStatics.h"

namespace legacy {

using analytics::AnalyticsEvents;

namespace {

void Report(AnalyticsEvents event, Json members = Json::object()) {
  auto& points = The<api::ApiData>().Get<api::GlintraPointsParser>()->GetLoadedData();
  // Counts as 0 while the points have not been loaded.
  members["user_glintra_points"] = points ? points->PointsAmount : 0;
  Send(The<analytics::AnalyticsApi>(), event, members);
}

// What the counters show until the backend says more.
void Pay(int coins) {
  auto resources = The<api::ApiData>().Get<api::ResourcesParser>();
  auto known = resources->GetLoadedData();
  // Without a loaded amount there is nothing to take the price from. With 100 known and a price of
  // 30, the counter goes to 70.
  if (!known) return;
  known->ResourcesAmount -= coins;
  resources->SetData(*known, false);
}

}  // namespace

TraderExchangeLogic::TraderExchangeLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.Exchange.Subscribe([this] { Exchange(); }));
}

void TraderExchangeLogic::CheckOffer() {
  // Needs at least one offer. If the price is in another currency, HasEnoughCoins keeps the value
  // it had.
  if (auto price = _ctx.ExchangeOffers->At(0).PriceInCoins()) {
    auto& coins = The<api::ApiData>().Get<api::ResourcesParser>()->GetLoadedData();
    // Exactly the price is enough, and an amount not yet loaded counts as too little.
    _ctx.HasEnoughCoins->Set(coins && coins->ResourcesAmount >= *price);
  }
  bool hasEnough = _ctx.HasEnoughCoins->Value();
  Report(hasEnough ? AnalyticsEvents::trader_exchange_opened : AnalyticsEvents::trader_not_enough_points);
}

Task<> TraderExchangeLogic::Exchange() {
  // A copy, because loading clears the collection while this task still needs the offer. With no
  // offers it has an empty id, so nothing is sent and the error screen follows.
  auto offer = _ctx.ExchangeOffers->Count() > 0 ? _ctx.ExchangeOffers->At(0) : ExchangeOffer();
  bool isDone = !offer.Id.empty() && co_await RequestExchange(offer.Id);
  if (IsDisposed()) co_return;
  if (isDone) {
    // Taken off before ShowReward locks the count. A price in another currency takes no coins.
    Pay(offer.PriceInCoins().value_or(0));
    ShowReward(offer);
  }
  // Without an answer, only the counters can tell.
  The<api::ApiData>().Get<api::ResourcesParser>()->RequestAnew(api::Failures::Silent);
  The<api::ApiData>().Get<api::GlintraPointsParser>()->RequestAnew(api::Failures::Silent);
  // An offer may have gone without a word, so the trader has nothing until somebody tells.
  UntilAnswered(*this, _ctx.LoadOffers);
  if (!isDone) TryInvoke(_ctx.ShowErrorScreen);
}

Task<bool> TraderExchangeLogic::RequestExchange(std::string offerId) {
  auto response = co_await The<api::Api>().Get<api::ApiExchangeOffers>()->Execute({offerId}, api::Failures::Silent);
  // Only 204 counts as done; another success code is reported as an error too.
  if (response->StatusCode == CompleteStatusCode) {
    Report(AnalyticsEvents::trader_exchange_completed);
    co_return true;
  }
  Report(AnalyticsEvents::trader_error_raised,
         {{"status_code", response->StatusCode}, {"error", response->Success ? "" : response->ErrorMessage}});
  // The answer may have been lost on its way, after the exchange.
  bool isUnanswered = response->StatusCode == 0;
  co_return isUnanswered && !IsDisposed() && co_await IsGone(offerId);
}

Task<bool> TraderExchangeLogic::IsGone(std::string offerId) {
  // If the offers didn't come, nothing is proved and the exchange counts as failed.
  if (!co_await _ctx.LoadOffers() || IsDisposed()) co_return false;
  co_return std::ranges::count(*_ctx.ExchangeOffers, offerId, &ExchangeOffer::Id) == 0;
}

void TraderExchangeLogic::ShowReward(const ExchangeOffer& offer) const {
  LockResourcesCount();
  auto& staged = The<RewardScreenStatics>();
  staged.CommonReward = offer.ExchangeReward;
  // Cleared so that a reward staged earlier isn't shown with this one.
  staged.GlintraReward.reset();
  core::graph::StateMachine::ChangeState("trader_exchange_to_claim");
}

}  // namespace legacy
