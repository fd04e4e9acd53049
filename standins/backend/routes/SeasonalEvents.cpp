/*
 * Counts how far the player has come in seasons that are finished by one kind of event, and lists
 * them together with the landings. The state holds only the progress by id, while the event and
 * the target come from the rules under the same id. So a season that a player takes part in must
 * stay in the rules, or `at` throws.
 */
#include "standins/backend/Event.h"
#include "standins/backend/Route.h"
#include "standins/backend/routes/Landings.h"

namespace standins::backend {

namespace {

struct SeasonalRules {
  // It never ends, and is finished by doing something so many times.
  struct Season {
    void Fields(engine::Fields& f) {
      f("Event", Event);
      f("Target", Target);
    }

    std::string Event;
    int Target = 1;
  };

  void Fields(engine::Fields& f) { f("Seasons", Seasons); }

  std::map<std::string, Season> Seasons;
};

struct Seasons {
  void Fields(engine::Fields& f) { f("Progress", Progress); }

  // Of those that the player takes part in.
  std::map<std::string, int> Progress;
};

}  // namespace

RULES(SeasonalRules)
STATE(Seasons)

ON_EVENT(AdvanceSeasons) {
  for (auto& [id, progress] : call.State<Seasons>().Progress) {
    auto& season = call.Rules<SeasonalRules>().Seasons.at(id);
    // With 8 of 10 done, an amount of 5 gives 10 and the rest is dropped.
    if (season.Event == event.Name) progress = std::min(progress + event.Amount, season.Target);
  }
}

ROUTE(Get, "v1/seasonal-events/main") {
  Json events = DescribeLandings(call);
  for (auto& [id, progress] : call.State<Seasons>().Progress) {
    events.push_back({{"seasonalBusinessId", id}, {"landingId", id}, {"type", "COUNTER"}});
  }
  auto now = std::chrono::floor<std::chrono::seconds>(call.Now());
  return {{"currentTimestamp", now.time_since_epoch().count()}, {"events", events}};
}

ROUTE(Get, "v2/seasonal-events/{id}") {
  auto id = call.Path("id");
  auto& progress = call.State<Seasons>().Progress;
  // Looked up in the player's progress first, so a season that the rules know but the player isn't
  // in is refused too.
  if (!progress.contains(id)) throw Refusal("no-such-season", id);
  auto& season = call.Rules<SeasonalRules>().Seasons.at(id);
  Json counter = {{"progressType", season.Event}, {"current", progress.at(id)}, {"target", season.Target}};
  return {{"seasonalEventBusinessId", id},
          {"landingId", id},
          {"currentLevelProgress", {{"progress", {{"counter", counter}}}}}};
}

}  // namespace standins::backend
