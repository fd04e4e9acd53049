#include "game/town/minigames/merge/Merge2SceneLogic.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Button.h"
#include "engine/scene/World.h"
#include "engine/test/ServedCatalog.h"
#include "game/analytics/test/RecordedAnalytics.h"
#include "game/api/test/ApiFixture.h"
#include "game/app/AppConfig.h"
#include "game/config/settings/SettingsPreferences.h"
#include "game/content/catalogs/ICatalogCollection.h"
#include "game/minigames/merge/analytics/MergeAnalyticsSender.h"
#include "game/minigames/merge/root/EntryPoint.h"
#include "game/minigames/merge/test/TestContent.h"
#include "game/minigames/merge/ui/RestartUiView.h"

namespace town::minigames {

namespace {

// A visit to the game from a town that only counts what it is asked for.
struct Merge2Visit : api::ApiFixture {
  struct Town final : Object, content::ICatalogCollection, app::ILoaderScreen {
    // Gives one address whatever the name, so both catalogs that the game asks for are the same
    // one.
    std::string GetCatalogUrl(std::string_view) const override { return CatalogUrl; }
    Task<> ShowLoader() override { return Task<>::Done(); }
    void HideLoader() override {}

    std::string CatalogUrl;
  };

  Merge2Visit() {
    merge::ServeMergeGame(*Servers);
    auto town = New<Town>();
    town->CatalogUrl = ServedCatalog("merge2").Publish(*Servers);
    // ShowMissionDetails stays empty, so LoadQuests returns before it touches the network client,
    // which can therefore be left out. The same goes for Quit, as no test here leaves the game.
    auto visit = AddTo(Game, New<Merge2SceneLogic>({
                                 .AppConfig = The<Assets>().Load<app::AppConfig>("config/AppConfig"),
                                 .NetworkClientConfig = {.Host = "https://api.test"},
                                 .Catalogs = town,
                                 .Loader = town,
                                 .Restart = [this] { ++Restarts; },
                                 .Analytics = New<merge::MergeAnalyticsSender>(New<analytics::RecordedAnalytics>()),
                                 .ShowErrorScreen =
                                     [this](auto) {
                                       ++Errors;
                                       // Ends at once, as if the player had pressed the button
                                       // right away.
                                       return Task<>::Done();
                                     },
                                 .ApplicationFocused = New<Command<app::AppFocusChangedEvent>>(),
                                 .SoundSettingsPrefs = New<config::SettingsPreferences>("Sound", false),
                             }));
    // Proves that the game is open, without which later errors would only be noted and not acted
    // upon.
    EXPECT_TRUE(Await(Game, visit->LoadAsync()).IsSuccess);
  }
  ~Merge2Visit() override { Game.TakeErrors(); }

  // And waits until the backend has heard of it.
  void Move() {
    auto rules = The<World>().Find<merge::EntryPoint>()->Rules.Lock();
    rules->Parts().Sync->Move({.Coord = {0, 0}}, {.Coord = {1, 0}});
    Game.Run(11);
  }

  int Restarts = 0, Errors = 0;
};

}  // namespace

TEST_F(Merge2Visit, BeginsAnewOnceWhateverElseFailsOnTheWay) {
  // The answer brings up the restart view, and its button leads to Restart(), which raises the
  // counter to 1 and marks the visit as broken off. As the callback only counts, the old game
  // stays and can make another move.
  Servers->Answer("changeset", R"({"reload": true})");
  Move();
  The<World>().Find<merge::RestartUiView>()->NextButton->Click();
  EXPECT_EQ(Restarts, 1);
  // By itself this error would show the error screen. Now ShowErrorScreen finds the visit broken
  // off and returns before it counts, so the pair stays at 1 and 0.
  Servers->Answer("changeset", R"({"code": "mini-game-level-out-of-sync"})", 400);
  Move();
  EXPECT_EQ(std::pair(Restarts, Errors), std::pair(1, 0));
}

}  // namespace town::minigames
