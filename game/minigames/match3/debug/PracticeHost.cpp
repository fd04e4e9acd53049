/*
 * Fills in BoardHost so that the Match3 scene can run alone. OnAwake sets the level, the assets,
 * the tutorial and the exit; OnStart then builds the end screen from these and from fixed amounts.
 * PlayOn stores the next level in BoardHost and loads the scene again, so BoardHost carries the
 * choice from one load to the next.
 */
#include "game/minigames/match3/debug/PracticeHost.h"

#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/host/Application.h"
#include "engine/scene/Register.h"
#include "game/app/scenes/SceneNames.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/minigames/match3/ending/EndScreenEntity.h"
#include "game/minigames/match3/root/BoardHost.h"
#include "game/minigames/match3/root/EntryPoint.h"

namespace match3 {

COMPONENT(PracticeHost)

void PracticeHost::Fields(engine::Fields& f) {
  f("Root", Root);
  f("EndScreens", EndScreens);
}

void PracticeHost::OnAwake() {
  auto& host = The<BoardHost>();
  // The variable counts only while no level is set; otherwise it would undo the choice of PlayOn
  // at each load.
  if (const char* level = std::getenv("TOWN_LEVEL"); level && !host.LevelNumber) {
    host.TestLevels = *level == 't';
    // For "t7" the flag is true and moves the pointer by one, so 7 is read; for "7" it moves by
    // none. Text without a number gives level 0.
    host.LevelNumber = std::atoi(level + *host.TestLevels);
  }
  // There is no content server to get the sounds and the tutorial from.
  The<Assets>().AddFolder(MadeFolder() / "catalogs/main");
  host.AssetLoader = AddTo(this, New<content::KeyedAssetLoader>());
  host.TutorialConfig = ReadFile(GameFolder() / "content/static/match3_tutorial_steps_tovnik2.json");
  // The flag is copied now, as the scene begins. The shared one is cleared on the way back to the
  // emulator.
  host.Exit = [isEmulated = host.RunFromEmulator] {
    if (!isEmulated) return The<Application>().Quit();
    The<BoardHost>().RunFromEmulator = false;
    The<SceneLoader>().Load(app::SceneNames::Emulator);
  };
}

// The purse is for show.
void PracticeHost::OnStart() {
  if (!Root || !EndScreens) return;
  auto& host = The<BoardHost>();
  // The command has to exist before the entity below subscribes to it.
  host.ShowEndScreen = AddTo(this, New<Command<bool>>());
  // Each win counts as saved at once. StartActionPoints stays at 0, so a level costs nothing here.
  AddTo(this, New<EndScreenEntity>({.ShowEndScreen = host.ShowEndScreen,
                                    .EndScreenConfig = EndScreens,
                                    .LevelNumber = host.LevelNumber.value_or(Root->LevelNumber),
                                    .CoinsReward = 300,
                                    .UserCoins = New<Property<int>>(),
                                    .UserActionPoints = New<Property<int>>(),
                                    .GetCurrentActionPointsTask = [] { return Task<int>::Done(100); },
                                    .GetCurrentCoinsTask = [] { return Task<int>::Done(1000); },
                                    .GameEnded = [this](int level, bool isWin) { PlayOn(level, isWin); },
                                    .Exit = host.Exit,
                                    .SaveCompletedLevel = [](int) { return Task<bool>::Done(true); },
                                    .IncreaseLevel = [this] { Root->IncreaseLevel(); }}));
}

void PracticeHost::PlayOn(int level, bool isWin) {
  auto& host = The<BoardHost>();
  // An unset TestLevels also picks the regular list.
  auto& levels = host.TestLevels == true ? Root->TestLevelsListConfig : Root->ProdLevelsListConfig;
  // A win adds one: after level 7 comes 8, while a loss repeats 7. If the list lacks that number,
  // play goes back to level 1.
  host.LevelNumber = levels->Find(level + isWin) ? level + isWin : 1;
  The<SceneLoader>().Load("Match3");
}

}  // namespace match3
