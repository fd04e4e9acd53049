/*
 * Reads a season's landing from JSON in two steps. The private structs take the fields as they are
 * sent, and then each level becomes an `EventTarget`, with its opening time moved to the player's
 * clock. The landing id decides which config its game levels are read into, so they can be read
 * only once the whole landing is known.
 */
#include "game/legacy/seasons/EventLanding.h"

#include "engine/frame/Calendar.h"
#include "game/api/fields/ReadBy.h"
#include "game/data/events/SeasonalEvents.h"
#include "game/minigames/frame/levels/MinigameNames.h"
#include "game/minigames/stack/rules/StackEventGameLevelConfig.h"

namespace legacy {

using api::Inner;
using namespace minigames;
using frame::EventTarget;
using frame::EventTargetStatus;

namespace {

struct Level {
  void Fields(engine::Fields& f) {
    f("level", Id);
    // The status lies one object deeper, as in {"levelStatus": {"status": "IN_PROGRESS"}}.
    f.Through<api::ReadBy<Inner<EventTargetStatus, "status">>>("levelStatus", Status, FieldOption::Required);
    f("openingTimestamp", OpeningTimestamp);
    f("target", Target);
    f("loot", Reward, FieldOption::Required);
    f("miniGameLevels", MiniGameLevels, FieldOption::Required);
  }

  int Id = 0;
  EventTargetStatus Status = EventTargetStatus::InProgress;
  int64_t OpeningTimestamp = 0;
  int Target = 0;
  api::RewardData Reward;
  // Kept as JSON, since their form depends on the landing id, which a level doesn't know.
  std::vector<Json> MiniGameLevels;
};

struct Landing {
  void Fields(engine::Fields& f) {
    f("currentLevel", CurrentLevel);
    f("landingId", LandingId);
    f("currentTimestamp", CurrentTimestamp);
    f("levels", Levels);
    f("eventRewardLootBundle", EventReward, FieldOption::NullIsMissing);
    f("currentProgress", CurrentProgress);
    f("currentLevelProgress", CurrentLevelProgress);
  }

  int CurrentLevel = 0;
  std::string LandingId;
  int64_t CurrentTimestamp = 0;
  // Optional, to tell a missing list, which makes `Parse` throw, from an empty one, which gives a
  // season without targets.
  std::optional<std::vector<Level>> Levels;
  api::RewardData EventReward;
  int CurrentProgress = 0;
  std::optional<data::CurrentLevelProgress> CurrentLevelProgress;
};

// A stack game takes its whole config from "stackConfigDto"; any other takes just the points
// awarded from "pointsAchievementConfigDto".
Ref<frame::EventGameLevel> ReadGameLevel(const Json& level, bool isOfStack) {
  auto config = Inner<Json, "miniGameLevelConfig">(level);
  Ref<frame::IEventGameLevelConfig> own;
  if (isOfStack) {
    own = New<stack::StackEventGameLevelConfig>(Inner<stack::StackLevel, "stackConfigDto">(config));
  } else {
    auto achievement = Inner<Json, "pointsAchievementConfigDto">(config);
    own = New<frame::PointsEventGameLevelConfig>(Inner<int, "pointsAwarded">(achievement));
  }
  return New<frame::EventGameLevel>(Inner<std::string, "businessId">(level), own);
}

// By the player's clock.
DateTime OpeningOf(const Level& level, int64_t serverNow) {
  // A negative server time can't be compared with, so the opening stays the default `DateTime`.
  if (serverNow < 0) return {};
  // Only the difference of the two server times counts: an opening at 5000 with the server at 1400
  // is 3600 seconds from now, even if the player's clock is wrong.
  return The<Calendar>().UtcNow() + std::chrono::seconds(level.OpeningTimestamp - serverNow);
}

Ref<EventTarget> MakeTarget(const Level& level, const Landing& landing) {
  EventTarget::Ctx target{
      .Id = level.Id,
      .Status = level.Status,
      .OpeningDateTime = OpeningOf(level, landing.CurrentTimestamp),
      .RewardData = level.Reward,
      .ProgressTarget = level.Target,
  };
  bool isOfStack = frame::MinigameNames::IsStackMiniGame(landing.LandingId);
  for (auto& gameLevel : level.MiniGameLevels) target.Levels.push_back(ReadGameLevel(gameLevel, isOfStack));
  return New<EventTarget>(std::move(target));
}

}  // namespace

EventLandingInfo EventLandingParser::Parse(const Json& data) {
  auto landing = FromJson<Landing>(data);
  if (!landing.Levels) throw BadData("No levels data");

  EventLandingInfo info{
      .CurrentLevel = landing.CurrentLevel,
      .LandingId = landing.LandingId,
      .EventReward = landing.EventReward,
      .CurrentProgress = landing.CurrentProgress,
  };
  for (auto& level : *landing.Levels) info.Levels.push_back(MakeTarget(level, landing));
  auto& counted = landing.CurrentLevelProgress;
  // Each part of the nested counter may be missing. Only when all are there does its value replace
  // "currentProgress".
  if (counted && counted->Progress && counted->Progress->Counter) {
    info.CurrentProgress = counted->Progress->Counter->Current;
  }
  return info;
}

}  // namespace legacy
