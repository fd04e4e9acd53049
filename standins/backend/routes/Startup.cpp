#include "standins/backend/routes/Startup.h"

#include "standins/backend/Backend.h"
#include "standins/backend/Event.h"
#include "standins/backend/Route.h"
#include "standins/backend/missions/EverydayRewards.h"
#include "standins/backend/routes/Landings.h"
#include "standins/backend/routes/Onboarding.h"

namespace standins::backend {

namespace {

constexpr auto VersionSetting = "version";

struct VersionRules {
  void Fields(engine::Fields& f) {
    f("MinimumVersion", MinimumVersion);
    f("Toggles", Toggles);
    f("NewsInTurn", NewsInTurn);
    f("TogglesOfSeasons", TogglesOfSeasons);
  }

  std::string MinimumVersion;
  std::map<std::string, bool> Toggles;
  // The toggles of the town's news, of which each day has one.
  std::vector<std::string> NewsInTurn;
  // What a season of the older town switches while it runs, by its landing.
  tsl::ordered_map<std::string, std::map<std::string, bool>> TogglesOfSeasons;
};

// The answer as it stands, for the older town.
struct PerformanceRules {
  void Fields(engine::Fields& f) { f("Settings", Settings); }

  Json Settings;
};

// Where one player's toggles differ from everybody's.
struct Experiments {
  void Fields(engine::Fields& f) { f("Toggles", Toggles); }

  std::map<std::string, bool> Toggles;
};

}  // namespace

RULES(VersionRules)
RULES(PerformanceRules)
STATE(Experiments)

Json DescribeVersion(Call& call) {
  auto& rules = call.Rules<VersionRules>();
  Json toggles = ToJson(rules.Toggles);
  if (call.HasPlayer()) {
    for (auto& [landing, switched] : rules.TogglesOfSeasons) {
      if (IsLandingRunning(call, landing)) toggles.update(ToJson(switched));
    }
    toggles.update(ToJson(call.State<Experiments>().Toggles));
    // Who has just been taught the town has read enough for one visit.
    if (IsOnFirstSteps(call)) toggles["toggle-town-news"] = false;
  }
  // A game forgets yesterday's news, and those of who played there before, only when it is told.
  for (auto& news : rules.NewsInTurn) toggles.emplace(news, false);
  if (toggles.value("toggle-town-news", false) && !rules.NewsInTurn.empty()) {
    toggles[rules.NewsInTurn[size_t(DayOf(call)) % rules.NewsInTurn.size()]] = true;
  }
  Json answer = {
      {"featureToggles", toggles}, {"minimumAllowedVersion", rules.MinimumVersion},
      {"isVersionAllowed", true},  {"userRegionId", 0},
      {"isRegionAllowed", true},
  };
  if (auto changes = call.GetBackend().GetStore().FindSetting(VersionSetting)) answer.update(ParseJson(*changes));
  return answer;
}

// What everybody is told from now on in the place of the usual: {"isRegionAllowed": false}.
CONTROL_ROUTE(Put, "version") {
  call.GetBackend().GetStore().SetSetting(VersionSetting, ToText(call.Body<Json>()));
  return {};
}

// The older town asks before anybody has signed in.
ROUTE_OF(Json, Get, "v2/app/version-info", Anyone) { return DescribeVersion(call); }

ROUTE_OF(Json, Get, "v1/performance-settings", Anyone) { return call.Rules<PerformanceRules>().Settings; }

// A player and their town are there from the moment they sign in.
ROUTE(Post, "v1/start") { return {}; }
ROUTE(Post, "v1/tovnik") { return {}; }

ROUTE(Post, "v1/tovnik/loaded") {
  Tell(call, {"Visited", "Town"});
  return {};
}

// Whatever follows from time is worked out on reading, so nothing is ever out of date.
ROUTE(Post, "v1/tovnik/refresh") { return {}; }

ROUTE(Get, "v1/timestamp") {
  return {{"timestamp", std::chrono::floor<std::chrono::seconds>(call.Now().time_since_epoch()).count()}};
}

// The socket on which the player hears what `Call::Notify` tells.
ROUTE_OF(HttpResponse, Get, "notifications", Player) {
  if (call.Query("service") != "solvarn") throw Refusal("no-such-service", "", Refusal::NotFound);
  if (call.Query<int64_t>("user") != call.UserId()) throw Refusal("another-user", "", Refusal::Forbidden);
  return {.Status = SwitchingProtocols};
}

}  // namespace standins::backend
