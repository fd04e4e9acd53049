/*
 * Plays a whole visit against scripted answers, with a loader that fails each time it is shown.
 * The level is lost and played again from the lose screen, which must lead to a second start and
 * not back to the town.
 */
#include "game/minigames/match3/town/Match3SceneLogic.h"

#include "engine/assets/Assets.h"
#include "engine/files/Preferences.h"
#include "engine/scene/World.h"
#include "engine/test/Await.h"
#include "game/analytics/test/RecordedAnalytics.h"
#include "game/api/test/ApiFixture.h"
#include "game/app/AppConfig.h"
#include "game/config/settings/SettingsPreferences.h"
#include "game/content/catalogs/CatalogCollection.h"
#include "game/minigames/match3/ending/LoseScreen.h"
#include "game/minigames/match3/test/TestScreens.h"
#include "game/network/test/ScriptedBackend.h"

namespace match3 {

namespace {

// The host has something else to do.
struct MissingLoader final : Object, app::ILoaderScreen {
  Task<> ShowLoader() override {
    // Yields first, so the failure arrives through the awaited task and not out of the call
    // itself.
    co_await Yield();
    throw OperationCancelled();
  }
  void HideLoader() override {}
};

}  // namespace

using Match3Visit = api::ApiFixture;

TEST_F(Match3Visit, GoesOnWithTheNextLevelThoughNoLoaderCoversThat) {
  The<Preferences>().Set(LoseScreen::FirstLooseKey, 1);
  // RawSteps is a required field, so it is given though empty. With no steps and no boosters
  // below, no lesson stands in the way.
  Servers->Answer("match3_tutorial_steps", R"({"RawSteps": []})");
  Servers->Refuse("catalogs/");
  auto backend = New<network::ScriptedBackend>();
  backend->Answer("match3/items", R"({"itemsAmountByType": {"ERASER": 0, "BRUSH": 0, "HOOK": 0}})");
  backend->Answer("mini-game/start?miniGameBusinessId=match3&level=8", "{}");
  auto analytics = New<analytics::RecordedAnalytics>();
  int quits = 0;
  data::MiniGameStatus level{.MetaBusinessId = "match3", .CurrentLevel = 8};
  Match3SceneLogic::Ctx ctx{.AppConfig = The<Assets>().Load<app::AppConfig>("config/AppConfig"),
                            .Catalogs = New<content::AssetsCatalogCollection>(
                                The<Assets>().Load<content::CatalogsConfig>("config/CatalogsConfig")),
                            .NetworkClient = backend->Client(),
                            .Quit = [&] { ++quits; },
                            .Loader = New<MissingLoader>(),
                            .Analytics = analytics,
                            .TallyxAnalytics = analytics,
                            .SoundSettingsPrefs = New<config::SettingsPreferences>("sound", true)};
  // Of 60 levels, the 8th isn't a random one, so its start goes to the route that names the level.
  auto visit = AddTo(Game, New<Match3SceneLogic>(std::move(ctx), Match3SceneContext(60, level, nullptr)));
  ASSERT_TRUE(Await(Game, visit->LoadAsync()).IsSuccess);
  // Ends the board as lost.
  The<World>().Find<EntryPoint>()->End(false);
  Game.Run(4);
  // Playing on leads to GameEnded, where the loader's failure is swallowed before the new run
  // starts.
  TapOn(Game, Shown<LoseScreen>()->PlayButton);
  Game.Run(2);
  // A failed start would have gone to HandleQuit and raised this to 1.
  EXPECT_EQ(quits, 0);
  // One start from LoadAsync and one from playing on. Both are of level 8, as a loss doesn't move
  // the player forward.
  EXPECT_EQ(backend->CallsTo("mini-game/start?miniGameBusinessId=match3&level=8"), 2);
  Game.TakeErrors();
}

}  // namespace match3
