/*
 * Supplies made-up event data and requests that only take time. The targets are built once in the
 * constructor, and the three tasks wait without changing them.
 */
#include "game/unused/minigames/FakeEventState.h"

#include "engine/tasks/Waits.h"
#include "game/minigames/frame/events/EventTarget.h"

namespace minigames::frame {

namespace {

constexpr float RequestSeconds = 1;

EventTargets MakeTargets() {
  std::vector<Ref<EventGameLevel>> levels;
  for (int points : {10, 20, 30}) {
    // The size is read before the level is added, so the levels are named "0", "1" and "2", for
    // 10, 20 and 30 points.
    levels.push_back(New<EventGameLevel>(std::to_string(levels.size()), New<PointsEventGameLevelConfig>(points)));
  }
  auto opening = DateTime(std::chrono::seconds(1'688'656'702));
  return {
      {1,
       New<EventTarget>(
           {.OpeningDateTime = opening, .RewardData = {.Experience = 100}, .ProgressTarget = 50, .Levels = levels})}};
}

}  // namespace

FakeEventState::FakeEventState(std::string eventId) : _eventId(std::move(eventId)), _targets(MakeTargets()) {}

std::optional<api::RewardData> FakeEventState::EventReward() const { return {}; }

Task<> FakeEventState::UpdateEvent() { co_await Delay(RequestSeconds); }
Task<> FakeEventState::UpdateTarget(int) { co_await Delay(RequestSeconds); }
Task<> FakeEventState::FinishTarget(int) { co_await Delay(RequestSeconds); }

}  // namespace minigames::frame
