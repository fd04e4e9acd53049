#include "game/unused/tools/FakeEventTarget.h"

#include "engine/scene/Register.h"

namespace tools {

using namespace minigames::frame;

RECORD(FakeEventTarget)

namespace {

DateTime MomentOf(int64_t timestamp) { return DateTime(std::chrono::seconds(timestamp)); }

}  // namespace

EventTarget::Ctx FixedTarget(std::vector<Ref<EventGameLevel>> levels) {
  return {.OpeningDateTime = MomentOf(1'688'656'702),
          .RewardData = {.Experience = 100},
          .ProgressTarget = 50,
          .Levels = std::move(levels)};
}

void FakeEventTarget::Level::Fields(engine::Fields& f) {
  f("BusinessId", BusinessId);
  f("Points", Points);
}

void FakeEventTarget::Fields(engine::Fields& f) {
  f("Id", Id);
  f("Status", Status);
  f("OpeningDateTimestamp", OpeningDateTimestamp);
  f("RewardData", RewardData);
  f("ProgressTarget", ProgressTarget);
  f("ProgressCurrent", ProgressCurrent);
  f("CurrentGameLevelIndex", CurrentGameLevelIndex);
  f("Levels", Levels);
}

Ref<EventTarget> FakeEventTarget::Make() const {
  std::vector<Ref<EventGameLevel>> levels;
  for (auto& [id, points] : Levels) {
    levels.push_back(New<EventGameLevel>(id, New<PointsEventGameLevelConfig>(points)));
  }
  return New<EventTarget>({.Id = Id,
                           .Status = Status,
                           .OpeningDateTime = MomentOf(OpeningDateTimestamp),
                           .RewardData = RewardData,
                           .ProgressTarget = ProgressTarget,
                           .ProgressCurrent = ProgressCurrent,
                           .Levels = std::move(levels),
                           .CurrentGameLevelIndex = CurrentGameLevelIndex});
}

}  // namespace tools
