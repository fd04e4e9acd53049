/*
 * Builds what the merge game needs to run without a server: `OnAwake` brings in the assets and
 * sounds, then `OnStart` makes up the user's state, the metas and mute analytics and hands them to
 * a `GameEntity` that is tied to the host. An empty `FirstSteps` gives the practice board with the
 * tutorial passed; otherwise its rows become the board, the inventory starts empty, and no step
 * counts as passed.
 */
#include "game/minigames/merge/debug/PracticeHost.h"

#include "engine/assets/Assets.h"
#include "engine/assets/TextAsset.h"
#include "engine/base/Enum.h"
#include "engine/draw/Sprite.h"
#include "engine/files/GameFolder.h"
#include "engine/frame/Calendar.h"
#include "engine/sound/Sounds.h"
#include "game/analytics/typed/ITallyxAnalytics.h"
#include "game/analytics/typed/TallyxAnalytics.h"
#include "game/minigames/merge/analytics/MergeAnalyticsSender.h"
#include "game/minigames/merge/debug/BoardText.h"
#include "game/minigames/merge/root/GameEntity.h"
#include "game/minigames/merge/tutorial/Steps.h"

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
  // A real one over a tracker that drops its events, so that senders can call it as usual.
  Ref<analytics::TallyxAnalytics> _tallyx = New<analytics::TallyxAnalytics>(New<Tracker>());
};

UserNetworkState StateFor(const PracticeBoard& board, const std::vector<std::string>& firstSteps) {
  UserNetworkState state;
  state.Board = ReadBoard(firstSteps.empty() ? board.Rows : firstSteps);
  // Counts from now, so no energy is due for the time before the scene was opened.
  state.Energy = {.LastRestoredAtUtc = The<Calendar>().UtcNow(),
                  .RestorePointDuration = std::chrono::minutes(2),
                  .Fullness = {.Current = 84, .Capacity = 100}};
  state.Wallet.Coins = 1250;
  if (firstSteps.empty()) state.Inventory = board.Inventory;
  // Boxes and pools go in with their ids alone, as for a user who has done no orders yet.
  for (auto& box : board.Metas.OrderBoxes) state.UserOrders.OrderBoxes.push_back({box.Id});
  for (auto& pool : board.Metas.OrderPools) state.UserOrders.OrderPools.push_back({.OrderPoolId = {pool.Id}});
  state.UserOrders.MaxConcurrentOrders = 3;
  return state;
}

MetaLooks LooksFor(const Ref<RootConfigPack>& config) {
  MetaLooks looks{.Config = config};
  for (auto& [item, model] : config->ItemModels) {
    looks.ItemSmallSprites[item] = New<ItemPicture>(The<Assets>().Find<Sprite>("merge2/small/" + item));
    looks.ItemLargeSprites[item] = New<ItemPicture>(The<Assets>().Find<Sprite>("merge2/large/" + item));
  }
  return looks;
}

// Each item goes by its own picture.
FullNetworkMeta ContentOf(const PracticeBoard& board) {
  // A copy, as the board's own metas must stay as they were read.
  auto content = board.Metas;
  for (auto& item : content.Items) item.SmallIcon = item.LargeIcon = item.Id;
  return content;
}

std::set<std::string> AllSteps() {
  std::set<std::string> steps;
  // Comes from the enum itself, so a new step counts as passed without a change here.
  for (auto& step : EnumMembers<Steps>()) steps.emplace(step.Name);
  return steps;
}

}  // namespace

void PracticeBoard::Fields(engine::Fields& f) {
  f("Metas", Metas);
  f("Rows", Rows);
  f("Inventory", Inventory);
}

void PracticeHost::Fields(engine::Fields& f) {
  f("Config", Config);
  f("Board", Board);
  f("Stage", Stage);
  f("FirstSteps", FirstSteps);
}

// Otherwise pictures and sounds come from the content server.
void PracticeHost::OnAwake() {
  // The folders must be known before the sounds, and later the pictures, are asked for.
  for (auto catalog : {"catalogs/merge2", "catalogs/main", "catalogs/tovnik2_citizens"})
    The<Assets>().AddFolder(MadeFolder() / catalog);
  _sounds = The<Assets>().Load<TextAsset>("sounds/merge");
  The<Sounds>().LoadBank(*_sounds);
}

// The bank goes by the asset's name, for which `_sounds` is kept until now.
void PracticeHost::OnDestroy() { The<Sounds>().UnloadBank(_sounds->Name()); }

void PracticeHost::OnStart() {
  // The time comes from the same calendar as the energy's last restoring, so the two agree. The
  // quest begins at 8 of 10, two short of its target.
  AddTo(this, New<GameEntity>({.ConfigPack = Config,
                               .SceneConfig = Stage,
                               .MetaPack = ResolveMetas(ContentOf(*Board), LooksFor(Config)),
                               .UserNetworkState = StateFor(*Board, FirstSteps),
                               .Analytics = New<MergeAnalyticsSender>(New<UnheardAnalytics>()),
                               .GetCurrentUtcTime = [] { return The<Calendar>().UtcNow(); },
                               .ApplicationFocus = New<Property<bool>>(true),
                               .PassedTutorialSteps = FirstSteps.empty() ? AllSteps() : std::set<std::string>(),
                               .PredictableQuests = {{.Type = QuestPredictType::merge_quantity,
                                                      .Target = 10,
                                                      .Progress = New<Property<int>>(8),
                                                      .Reward = {The<Assets>().Load<Sprite>("potted-plant"), 1}}},
                               .Version = New<Property<std::string>>()}));
}

}  // namespace minigames::merge
