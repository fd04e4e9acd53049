/*
 * Tests the way from the older town into a minigame: the order of its steps, and what ends it
 * early. The callbacks of the wrapper's Ctx are replaced by lambdas that note or count their
 * calls, while the backend's answers are set by hand. LoadGame returns before these answers are
 * in, so a test lets the game run for a moment and then checks how far the launch has come.
 */
#include "game/legacy/games/LoadGameWrapper.h"

#include "engine/assets/SceneLoader.h"
#include "engine/tasks/CompletionSource.h"
#include "engine/tasks/Waits.h"
#include "game/api/test/ApiFixture.h"
#include "game/minigames/frame/levels/MiniGameInitializer.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"
#include "game/ui/zorvik/screens/test/TestMenus.h"

namespace legacy {

namespace {

struct LoadGameWrapperTest : api::ApiFixture {
  void AnswerEnergy() {
    Servers->Answer("user/action-points", R"({"userId": "1", "currentAmount": 5, "capacity": 9,
        "restorationPeriod": "PT2M", "nextPointRestoredAt": null, "nextPointRestoredInSec": null,
        "isInfinite": false, "infiniteUntil": null, "infiniteInSec": null})");
  }

  // Of match-three alone, whose clouds never close.
  Ref<LoadGameWrapper> LauncherCounting(int& starts) {
    auto pairs = New<GameIdPairs>();
    pairs->Pairs = {{"match3", "QMatch3"}};
    // EnterMiniGame is called before ShowLoading, so a start is counted although the launch goes
    // no further. As ShowLoading drops its callback, FinishTransition doesn't run, and the
    // callbacks it would use can stay unset.
    return AddTo(Game, New<LoadGameWrapper>({
                           .GameIdPairs = pairs,
                           .SoundBanks = {{"match3", {}}},
                           .EnterMiniGame = [&starts] { ++starts; },
                           .ShowLoading = [](std::function<void()>) {},
                       }));
  }
};

}  // namespace

TEST_F(LoadGameWrapperTest, TheOlderTownLeadsIntoAGameAndItsLoadingScreenWaitsForThat) {
  AnswerEnergy();
  Servers->Answer("user/resources", R"({"userId": "1", "resourcesAmount": 70})");
  std::vector<std::string> steps;
  // Makes a callback that writes its name into `steps`, so that the order of the calls can be
  // compared.
  auto note = [&](std::string step) { return [&, step] { steps.push_back(step); }; };
  auto pairs = New<GameIdPairs>();
  pairs->Pairs = {{"stack", "Nowhere"}, {"match3", "QMatch3"}};
  auto launcher = AddTo(Game, New<LoadGameWrapper>({
                                  .GameIdPairs = pairs,
                                  .SoundBanks = {{"stack", {"sounds/stack"}}, {"match3", {}}},
                                  .LoadSoundBanks =
                                      [&](std::vector<std::string> keys) {
                                        steps.push_back(fmt::format("{}", fmt::join(keys, " ")));
                                        return Task<>::Done();
                                      },
                                  .ReleaseScene = note("release"),
                                  .EnterMiniGame = note("enter"),
                                  .ExitMiniGame = note("exit"),
                                  .ShowLoading = [](std::function<void()> completed) { completed(); },
                                  .HideLoading =
                                      [&](std::function<void()> completed) {
                                        steps.push_back("hide");
                                        completed();
                                      },
                              }));
  // The folder has no such scene, so the launch runs through all its stages and ends in this
  // expected error instead of a game.
  Game.ExpectError("there is no scene 'Minigames/Nowhere/Scenes/InitialScene'");

  launcher->LoadGame({.BusinessId = "stack"});
  // The launch has taken way 1 and this makes it 2, so the answers find another way than their
  // own, and not even the scene is released.
  launcher->GiveUp();
  Game.Run(0.5f);
  EXPECT_THAT(steps, testing::IsEmpty());

  // The two taps take ways 3 and 4. Both get their answers, but the first finds 4 in place of its
  // 3 and stops, so the steps below appear once. Level 4 becomes StartLevel 3.
  for (int tap = 0; tap < 2; ++tap) launcher->LoadGame({.BusinessId = "stack", .CurrentLevel = 4});
  Game.Run(0.5f);
  EXPECT_THAT(steps, testing::ElementsAre("release", "enter", "sounds/stack"));
  EXPECT_EQ(The<minigames::frame::MiniGameInitializer>().StartLevel, 3);
  EXPECT_EQ(The<minigames::frame::MiniGameInitializer>().ResourcesCount, 70);

  auto& mediator = The<minigames::frame::MiniGameTovnikMediator>();
  bool isRead = false;
  // The page waits for MiniGameLoadingFinished, which is raised by the callback that HideLoading
  // gets. GameLoadedAction sets this off, so nothing is read before it is called.
  mediator.ShowOnBoardingScreen({1}, [&] { isRead = true; });
  Game.Frame();
  EXPECT_FALSE(isRead);
  mediator.GameLoadedAction();
  Game.Frame();
  EXPECT_TRUE(isRead) << "a page that can't be shown is passed over";
  Game.ExpectError("Camera");

  // Takes the steps out and leaves the list empty, so the next check sees just what happens after
  // GiveUp.
  EXPECT_EQ(std::exchange(steps, {}).back(), "hide");
  launcher->GiveUp();
  mediator.GameLoadedAction();
  EXPECT_THAT(steps, testing::IsEmpty()) << "it covers another way by now";

  Game.ExpectError("failed to get sound banks for gameId=snail");
  launcher->LoadGame({.BusinessId = "snail"});
}

// The 404 gives no energy data, so the first launch ends before EnterMiniGame. The answer is
// mended at the end of the first round, and the second launch has to start, as nothing of the
// failed one stands in its way.
TEST_F(LoadGameWrapperTest, AfterARefusalThePlayerMayTryAgain) {
  int starts = 0;
  auto launcher = LauncherCounting(starts);
  Servers->Answer("user/resources", R"({"userId": "1", "resourcesAmount": 70})");
  Servers->Answer("user/action-points", "", 404);
  for (int start : {0, 1}) {
    launcher->LoadGame({.BusinessId = "match3"});
    Game.Run(0.5f);
    EXPECT_EQ(starts, start);
    AnswerEnergy();
  }
}

// Or it would cost them energy.
TEST_F(LoadGameWrapperTest, WhoeverHasGoneElsewhereBeforeTheAnswerStaysThere) {
  ui::zorvik::TestMenus menus(Game, "spend_action_points_idle - mini_games_screen_idle - spend_action_points_idle");
  int starts = 0;
  auto launcher = LauncherCounting(starts);
  AnswerEnergy();
  // No answer is set for the coins, so the launch waits on that request, the last one sent, until
  // the test answers it.
  launcher->LoadGame({.BusinessId = "match3"});
  // To the list, and once more to the question.
  for (auto state : {"mini_games_screen_idle", "spend_action_points_idle"}) menus.GoTo(state);
  // The menu is the same as at the launch and GiveUp wasn't called, so the name of the state and
  // `_way` would both let the launch pass. The count of steps has grown, and that stops it.
  Servers->Requests.back()->Answer({.Status = 200, .Body = R"({"userId": "1", "resourcesAmount": 70})"});
  Game.Run(0.1f);
  EXPECT_EQ(starts, 0);
  launcher->LoadGame({.BusinessId = "match3"});
  Game.Run(0.1f);
  EXPECT_EQ(starts, 1);
}

// `read` stands for the player who reads the message. The way back has to wait for it: after the
// failure there are 0 exits, and the one exit follows when `read` completes. FinishTransition
// returns before it loads a scene, so no error about one is expected here.
TEST_F(LoadGameWrapperTest, AGameWhoseSoundsDontComeLeadsBackToTheTown) {
  auto pairs = New<GameIdPairs>();
  pairs->Pairs = {{"match3", "QMatch3"}};
  int exits = 0;
  CompletionSource<> read;
  auto launcher = AddTo(Game, New<LoadGameWrapper>({
                                  .GameIdPairs = pairs,
                                  .SoundBanks = {{"match3", {"sounds/match3"}}},
                                  .LoadSoundBanks = [](auto) -> Task<> {
                                    // Lets the failure come later, through the awaited task, and
                                    // not from the call itself.
                                    co_await Yield();
                                    throw Failure("The line is bad");
                                  },
                                  .ExitMiniGame = [&] { ++exits; },
                                  .TellOfFailure = [&] { return read.GetTask(); },
                                  .ShowLoading = [](std::function<void()> completed) { completed(); },
                              }));
  AnswerEnergy();
  Servers->Answer("user/resources", R"({"userId": "1", "resourcesAmount": 70})");
  launcher->LoadGame({.BusinessId = "match3"});
  Game.Run(0.5f);
  EXPECT_EQ(exits, 0);
  read.Complete();
  Game.Run(0.1f);
  EXPECT_EQ(exits, 1);
}

}  // namespace legacy
