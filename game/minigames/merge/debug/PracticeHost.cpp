#include "game/minigames/merge/debug/PracticeHost.h"

#include "engine/frame/Calendar.h"
#include "game/analytics/typed/ITallyxAnalytics.h"
#include "game/analytics/typed/TallyxAnalytics.h"
#include "game/minigames/merge/analytics/MergeAnalyticsSender.h"
#include "game/minigames/merge/debug/BoardText.h"
#include "game/minigames/merge/root/GameEntity.h"

namespace minigames::merge {

COMPONENT(PracticeHost)
RECORD(PracticeBoard)

namespace {

// Nobody wants to know.
struct UnheardAnalytics final : Object, analytics::ITallyxAnalytics {
  struct Tracker final : Object, analytics::ITracker {
    void TrackEvent(std::string_view, Json) override {}
  };

  Ref<analytics::TallyxAnalytics> GetTallyx(bool) override { return _tallyx; }

 private:
  Ref<analytics::TallyxAnalytics> _tallyx = New<analytics::TallyxAnalytics>(New<Tracker>());
};

UserNetworkState StateFor(const PracticeBoard& board) {
  UserNetworkState state;
  state.Board = ReadBoard(board.Rows);
  state.Energy = {.LastRestoredAtUtc = The<Calendar>().UtcNow(),
                  .RestorePointDuration = std::chrono::minutes(2),
                  .Fullness = {.Current = 100, .Capacity = 100}};
  for (auto& box : board.Metas.OrderBoxes) state.UserOrders.OrderBoxes.push_back({box.Id});
  state.UserOrders.MaxConcurrentOrders = 1;
  return state;
}

}  // namespace

void PracticeBoard::Fields(engine::Fields& f) {
  f("Metas", Metas);
  f("Rows", Rows);
}

void PracticeHost::Fields(engine::Fields& f) {
  f("Config", Config);
  f("Board", Board);
  f("Stage", Stage);
}

void PracticeHost::OnStart() {
  AddTo(this, New<GameEntity>({.ConfigPack = Config,
                               .SceneConfig = Stage,
                               .MetaPack = ResolveMetas(Board->Metas, {.Config = Config}),
                               .UserNetworkState = StateFor(*Board),
                               .Analytics = New<MergeAnalyticsSender>(New<UnheardAnalytics>()),
                               .GetCurrentUtcTime = [] { return The<Calendar>().UtcNow(); },
                               .ApplicationFocus = New<Property<bool>>(true),
                               .ToggleOrdersEmulationEnabled = New<Property<bool>>(true)}));
}

}  // namespace minigames::merge
