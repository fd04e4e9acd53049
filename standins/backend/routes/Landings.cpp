#include "standins/backend/routes/Landings.h"

#include "standins/backend/Event.h"
#include "standins/backend/Route.h"
#include "standins/backend/routes/Levels.h"
#include "standins/backend/routes/Loot.h"
#include "standins/backend/routes/Onboarding.h"
#include "standins/backend/town/Shop.h"

// The seasons of the older town. They take turns: each week one begins, for two weeks.
namespace standins::backend {

namespace {

using std::chrono::days;
using std::chrono::weeks;

// What the player works towards in a season, one after the other.
struct TargetRule {
  void Fields(engine::Fields& f) {
    f("Score", Score);
    f("Opens", Opens);
    f("Reward", Reward);
    f("Gift", Gift);
    f("Points", Points);
    f("Speed", Speed);
  }

  int Score = 1;
  // So long after the season has begun.
  TimeSpan Opens{};
  Loot Reward;
  // The key of a model; then there is no other reward.
  std::string Gift;
  // What the levels of its game bring, or how fast the crane is over its tower.
  std::vector<int> Points;
  float Speed = 0;
};

struct LandingRules {
  struct Landing {
    void Fields(engine::Fields& f) {
      f("Targets", Targets);
      f("Counts", Counts);
      f("Services", Services);
      f("Collects", Collects);
    }

    // The name of a list; none for a season without.
    std::string Targets;
    // The event that counts. Without one it is the score of the season's game, which the game itself keeps.
    std::string Counts;
    // Each use of these counts as well.
    std::vector<std::string> Services;
    // What the player has found is still theirs when the season comes again, and each target is paid once it is
    // reached.
    bool Collects = false;
  };

  void Fields(engine::Fields& f) {
    f("Turns", Turns);
    f("Landings", Landings);
    f("Targets", Targets);
    f("FinalReward", FinalReward);
  }

  std::vector<std::string> Turns;
  std::map<std::string, Landing> Landings;
  std::map<std::string, std::vector<TargetRule>> Targets;
  // On top, with the last target of a season.
  Loot FinalReward;
};

struct Landings {
  struct Standing {
    void Fields(engine::Fields& f) {
      f("Finished", Finished);
      f("Count", Count);
    }

    int Finished = 0;
    int Count = 0;
  };

  void Fields(engine::Fields& f) {
    f("Always", Always);
    f("Standings", Standings);
    f("NewUntil", NewUntil);
  }

  // Those that this player has whatever turn it is.
  std::vector<std::string> Always;
  // By the season's id, or by its landing if that collects.
  std::map<std::string, Standing> Standings;
  // When the player was last seen at level 1.
  DateTime NewUntil{};
};

struct Season {
  bool IsRunning(DateTime now) const { return Start <= now && now < End; }

  std::string Id;
  std::string Landing;
  DateTime Start;
  DateTime End;
};

constexpr weeks Length(2);
// A season is announced before it begins, and somebody may still be playing when it ends.
constexpr days Margin(1);

Season SeasonFrom(std::string landing, std::chrono::sys_time<weeks> start) {
  return {fmt::format("{}_{}", landing, start.time_since_epoch().count()), landing, start, start + Length};
}

bool HasBegun(Call& call, const Season& season) { return call.State<Landings>().Standings.contains(season.Id); }

// The one that begins in that week.
Season SeasonOf(Call& call, std::chrono::sys_time<weeks> start) {
  auto& rules = call.Rules<LandingRules>();
  // What the player has begun goes on, even if the turns have changed since.
  for (auto& [landing, rule] : rules.Landings) {
    if (auto season = SeasonFrom(landing, start); HasBegun(call, season)) return season;
  }
  return SeasonFrom(rules.Turns.at(start.time_since_epoch().count() % rules.Turns.size()), start);
}

std::vector<Season> SeasonsOf(Call& call) {
  std::vector<Season> seasons;
  auto start = std::chrono::floor<weeks>(call.Now() + Margin);
  for (; start + Length + Margin > call.Now(); start -= weeks(1)) {
    seasons.push_back(SeasonOf(call, start));
  }
  auto thisWeek = std::chrono::floor<weeks>(call.Now());
  // A player's own come first, and what is left of two at a time is for the others: those that have begun before.
  std::vector<Season> own;
  for (auto& landing : call.State<Landings>().Always) {
    auto isIt = [&](auto& season) { return season.Landing == landing && season.End > call.Now(); };
    auto begun = std::ranges::find_if(seasons, [&](auto& season) { return isIt(season) && HasBegun(call, season); });
    own.push_back(begun != seasons.end()
                      ? *begun
                      : SeasonFrom(landing, thisWeek - weeks(thisWeek.time_since_epoch().count() % Length.count())));
    std::erase_if(seasons, isIt);
  }
  auto isRunning = [&](const Season& season) { return season.IsRunning(call.Now()); };
  auto count = std::ranges::count_if(seasons, isRunning) + std::ssize(own);
  std::erase_if(seasons, [&](const Season& season) { return isRunning(season) && count-- > 2; });
  seasons.insert(seasons.begin(), own.begin(), own.end());
  return seasons;
}

const LandingRules::Landing& RulesOf(Call& call, const std::string& landing) {
  return call.Rules<LandingRules>().Landings.at(landing);
}

// Newcomers get to know the town first, one thing at a time, and then hear of no season that was half over by then,
// unless it has no targets to miss.
bool IsAnnounced(Call& call, const Season& season) {
  auto& landings = call.State<Landings>();
  if (std::ranges::count(landings.Always, season.Landing) > 0) return true;
  if (LevelOf(call).Number == 1 || IsTaughtInTheOlderTown(call)) {
    landings.NewUntil = call.Now();
    return false;
  }
  // The system's clock may have been put back.
  landings.NewUntil = std::min(landings.NewUntil, call.Now());
  return RulesOf(call, season.Landing).Targets.empty() || season.Start + Length / 2 > landings.NewUntil;
}

Landings::Standing& StandingIn(Call& call, const Season& season) {
  bool collects = RulesOf(call, season.Landing).Collects;
  return call.State<Landings>().Standings[collects ? season.Landing : season.Id];
}

int64_t Seconds(DateTime time) { return std::chrono::floor<std::chrono::seconds>(time).time_since_epoch().count(); }

// One season as its player finds it.
struct LandingProgress {
  const char* StatusOf(int target) const {
    if (target <= Standing.Finished) return "REWARD_COLLECTED";
    bool isOpen = target == Standing.Finished + 1 && Now >= Of.Start + Targets.at(target - 1).Opens;
    if (!isOpen) return "UNAVAILABLE";
    return IsCounted && Standing.Count >= Targets.at(target - 1).Score ? "PROGRESS_REACHED" : "IN_PROGRESS";
  }
  // Whether the player can have its reward. Of a score that the game keeps, its word is taken.
  bool IsReached(int target) const {
    return StatusOf(target) == std::string_view(IsCounted ? "PROGRESS_REACHED" : "IN_PROGRESS");
  }
  int Last() const { return int(Targets.size()); }

  Season Of;
  const std::vector<TargetRule>& Targets;
  bool IsCounted;
  Landings::Standing& Standing;
  DateTime Now;
};

LandingProgress FindSeason(Call& call) {
  auto id = call.Path("season");
  auto seasons = SeasonsOf(call);
  auto season = std::ranges::find(seasons, id, &Season::Id);
  if (season == seasons.end()) throw Refusal("no-such-season", id);
  auto& landing = RulesOf(call, season->Landing);
  if (landing.Targets.empty()) throw Refusal("no-targets", id);
  return {*season, call.Rules<LandingRules>().Targets.at(landing.Targets), !landing.Counts.empty(),
          StandingIn(call, *season), call.Now()};
}

int FindTarget(Call& call, const LandingProgress& season) {
  int target = call.Path<int>("target");
  if (target < 1 || target > season.Last()) throw Refusal("no-such-target");
  return target;
}

Json DescribeGameLevels(const LandingProgress& season, int number) {
  auto& target = season.Targets.at(number - 1);
  Json levels = Json::array();
  auto add = [&](const char* kind, Json config) {
    levels.push_back({{"businessId", fmt::format("{}-{}-{}", season.Of.Landing, number, levels.size() + 1)},
                      {"miniGameBusinessId", season.Of.Landing},
                      {"miniGameLevelConfig", {{kind, std::move(config)}}}});
  };
  for (int points : target.Points) add("pointsAchievementConfigDto", {{"pointsAwarded", points}});
  if (target.Speed > 0) add("stackConfigDto", {{"speed", {{"initial", target.Speed}, {"increment", 0.015}}}});
  return levels;
}

// On top, with the last target.
Loot FinalRewardOf(Call& call, const std::string& landing) {
  return RulesOf(call, landing).Collects ? Loot() : call.Rules<LandingRules>().FinalReward;
}

void Pay(Call& call, const TargetRule& target) {
  Grant(call, target.Reward);
  if (!target.Gift.empty()) Give(call, call.Rules<Catalogue>().OfModel(target.Gift));
}

void PayReached(Call& call, const std::vector<TargetRule>& targets, Landings::Standing& standing) {
  while (standing.Finished < int(targets.size()) && standing.Count >= targets.at(standing.Finished).Score) {
    Pay(call, targets.at(standing.Finished++));
  }
}

Json DescribeLanding(Call& call) {
  auto season = FindSeason(call);
  int current = std::min(season.Standing.Finished + 1, season.Last());
  Json targets = Json::array();
  for (int number = 1; number <= season.Last(); ++number) {
    auto& target = season.Targets.at(number - 1);
    targets.push_back({{"level", number},
                       {"levelStatus", {{"status", season.StatusOf(number)}}},
                       {"openingTimestamp", Seconds(season.Of.Start + target.Opens)},
                       {"target", target.Score},
                       {"loot", DescribeBundle(target.Reward)},
                       {"miniGameLevels", DescribeGameLevels(season, number)}});
  }
  Json landing = {{"landingId", season.Of.Landing},
                  {"currentLevel", current},
                  {"currentTimestamp", Seconds(call.Now())},
                  {"levels", targets},
                  {"eventRewardLootBundle", DescribeBundle(FinalRewardOf(call, season.Of.Landing))}};
  if (season.IsCounted) {
    Json counter = {{"current", season.Standing.Count}, {"target", season.Targets.at(current - 1).Score}};
    landing["currentLevelProgress"] = {{"progress", {{"counter", counter}}}};
  }
  return landing;
}

}  // namespace

RULES(LandingRules)
STATE(Landings)

std::vector<Json> DescribeLandings(Call& call) {
  std::vector<Json> seasons;
  for (auto& season : SeasonsOf(call)) {
    if (season.End <= call.Now() || !IsAnnounced(call, season)) continue;
    bool hasTargets = !RulesOf(call, season.Landing).Targets.empty();
    seasons.push_back({{"seasonalBusinessId", season.Id},
                       {"landingId", season.Landing},
                       {"startAt", Seconds(season.Start)},
                       {"endAt", Seconds(season.End)},
                       {"type", hasTargets ? "PROGRESSIVE_SEASONAL_EVENT" : "NONPROGRESSIVE_SEASONAL_EVENT"}});
  }
  return seasons;
}

int CollectedIn(Call& call, const std::string& landing) { return call.State<Landings>().Standings[landing].Count; }

bool IsLandingRunning(Call& call, const std::string& landing) {
  return std::ranges::any_of(SeasonsOf(call), [&](auto& season) {
    if (season.Landing != landing || !season.IsRunning(call.Now())) return false;
    // Who hasn't heard of the trader would wonder about the ship.
    return !RulesOf(call, landing).Targets.empty() || IsAnnounced(call, season);
  });
}

ON_EVENT(CountForLandings) {
  for (auto& season : SeasonsOf(call)) {
    auto& landing = RulesOf(call, season.Landing);
    bool isService = event.Name == "UsedService" && std::ranges::count(landing.Services, event.Subject) > 0;
    bool counts = landing.Counts == event.Name || isService;
    if (!season.IsRunning(call.Now()) || !counts) continue;
    auto& standing = StandingIn(call, season);
    standing.Count += event.Amount;
    if (landing.Collects) PayReached(call, call.Rules<LandingRules>().Targets.at(landing.Targets), standing);
  }
}

ROUTE(Get, "v1/seasonal-events/{season}/landing") { return DescribeLanding(call); }

ROUTE(Post, "v2/seasonal-events/{season}/landing") { return DescribeLanding(call); }

ROUTE(Get, "v2/seasonal-events/{season}/levels/{target}") {
  auto season = FindSeason(call);
  return {{"status", season.StatusOf(FindTarget(call, season))}};
}

ROUTE(Post, "v2/seasonal-events/{season}/levels/{target}/finish") {
  auto season = FindSeason(call);
  int number = FindTarget(call, season);
  bool isLast = number == season.Last();
  // Who has lost the answer asks again, and gets nothing.
  if (number > season.Standing.Finished) {
    if (!season.IsReached(number)) throw Refusal("target-not-reached");
    season.Standing.Finished = number;
    Pay(call, season.Targets.at(number - 1));
    if (isLast) Grant(call, FinalRewardOf(call, season.Of.Landing));
  }
  Json statuses = {{"currentLevelStatus", season.StatusOf(number)}};
  if (!isLast) statuses["nextLevelStatus"] = season.StatusOf(number + 1);
  return {{"isFinalRewardClaimed", isLast}, {"statuses", statuses}};
}

}  // namespace standins::backend
