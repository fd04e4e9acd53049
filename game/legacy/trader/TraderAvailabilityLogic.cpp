/*
 * Watches the seasons of the trader's landing and tells whether one is running, that is, available
 * and not yet completed. A change in the collection renews the subscriptions, and a change in a
 * season only works out the result again.
 */
#include "game/legacy/trader/TraderAvailabilityLogic.h"

namespace legacy {

TraderAvailabilityLogic::TraderAvailabilityLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.SeasonalEvents->CountChanged().Subscribe([this] { FollowSeasons(); }));
  FollowSeasons();
}

void TraderAvailabilityLogic::FollowSeasons() {
  std::vector<Observable<>> changes;
  for (auto& season : *_ctx.SeasonalEvents) {
    if (season.LandingId != _ctx.TraderLandingId) continue;
    changes.emplace_back(season.IsEventAvailable->Changes());
    changes.emplace_back(season.IsGameElapsedEventCompleted->Changes());
  }
  // Takes the place of the former subscription, so seasons that have left are no longer heard.
  _seasons->Set(Merge(std::move(changes)).Subscribe([this] { Update(); }));
  Update();
}

void TraderAvailabilityLogic::Update() {
  auto isRunning = [this](const SeasonalEventCtx& season) {
    return season.LandingId == _ctx.TraderLandingId && season.IsEventAvailable->Value() &&
           !season.IsGameElapsedEventCompleted->Value();
  };
  auto& seasons = _ctx.SeasonalEvents->Items();
  auto running = std::ranges::find_if(seasons, isRunning);
  // Set before the flag, so whoever reacts to the flag finds the right season.
  if (running != seasons.end()) _ctx.TraderSeasonalBusinessId->Set(running->SeasonalBusinessId);
  _ctx.IsTraderActive->Set(running != seasons.end());
}

}  // namespace legacy
