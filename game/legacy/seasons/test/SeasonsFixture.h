/*
 * Sets up a SeasonalEventsController whose inputs a test can drive by hand. Landing answers for
 * two seasons are registered first, then the controller is made. A test builds seasons with
 * Season, hands them to Announce, which answers the main request and triggers the update, and
 * reads the outcome through Shown or First.
 */
#pragma once

#include "game/legacy/seasons/SeasonalEventsController.h"
#include "game/legacy/seasons/test/SeasonalAnswers.h"

namespace legacy {

// A player of the older town for whom the backend announces seasons.
struct SeasonsFixture : SeasonalFixture {
  SeasonsFixture() {
    for (auto season : {"a", "b"}) AnswerLanding(season, Landing("cabbo", 1, {Target(1, "IN_PROGRESS")}));
    Seasons = AddTo(Game, New<SeasonalEventsController>({
                              .UserId = UserId,
                              .TovnikLoaded = TovnikLoaded,
                              .IsSceneLoaded = IsSceneLoaded,
                              .UpdateSeasonalEventsData = Update,
                              .GetFeatureEnabled = [this](auto&) { return IsEnabled; },
                          }));
  }

  // Hours from now.
  static Json Season(std::string id, int start, int end, std::string game = "cabbo", bool hasTargets = true) {
    // Season("a", -1, 2) began 3600 seconds ago and ends in 7200.
    return {{"seasonalBusinessId", std::move(id)},
            {"landingId", std::move(game)},
            {"startAt", Now() + start * 3600},
            {"endAt", Now() + end * 3600},
            {"type", hasTargets ? "PROGRESSIVE_SEASONAL_EVENT" : "NONPROGRESSIVE_SEASONAL_EVENT"}};
  }

  // The backend's clock may be other than the player's.
  void Announce(std::vector<Json> seasons, int clockOffset = 0) {
    // Only currentTimestamp is shifted. With an offset of 3600, a season that starts in one hour
    // starts just now by the backend's clock.
    Servers->Answer("seasonal-events/main", ToText({{"currentTimestamp", Now() + clockOffset}, {"events", seasons}}));
    Update->Execute();
    Game.Run(0.1f);
  }

  std::vector<std::string> Shown() const {
    std::vector<std::string> ids;
    for (auto& season : *Seasons->SeasonalCtxColl()) ids.push_back(season.SeasonalBusinessId);
    return ids;
  }
  // Needs at least one season in the collection.
  const SeasonalEventCtx& First() const { return Seasons->SeasonalCtxColl()->At(0); }

  Ref<Property<std::string>> UserId = New<Property<std::string>>("ann");
  Ref<Command<bool>> TovnikLoaded = New<Command<bool>>();
  Ref<Property<bool>> IsSceneLoaded = New<Property<bool>>(false);
  Ref<Command<>> Update = New<Command<>>();
  // One flag answers for every feature that the controller asks about. It starts false, so a test
  // has to set it to see enabled seasons.
  Ref<Property<bool>> IsEnabled = New<Property<bool>>(false);
  Ref<SeasonalEventsController> Seasons;
};

}  // namespace legacy
