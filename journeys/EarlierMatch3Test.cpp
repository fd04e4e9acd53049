/*
 * Plays one level of the earlier match-three game from start to finish against a backend held in
 * memory, without the town itself. LoadGameWrapper launches the game from a card that the
 * backend's data gives, and its callbacks here stand in for what the town would do on loading and
 * leaving. A bot wins the level, and after each step the backend's level, energy and coins are
 * compared with expected values. The session must be added before the card is asked for, since the
 * card comes through the api.
 */
#include "engine/assets/SceneLoader.h"
#include "engine/files/PersistentData.h"
#include "engine/test/Await.h"
#include "game/api/ApiSession.h"
#include "game/api/minigames/MiniGameDataParser.h"
#include "game/api/minigames/WinReports.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/legacy/games/LoadGameWrapper.h"
#include "game/minigames/match3/test/TestScreens.h"
#include "game/minigames/match3earlier/bot/Bot.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/dialogue/InfoDialogueScreenUI.h"
#include "game/ui/zorvik/screens/dialogue/NextButton.h"
#include "journeys/player/Servers.h"

namespace journeys {

namespace {

using match3::Shown;
using match3::TapOn;
using namespace minigames;
using match3earlier::EntryPoint;

// As the older town's list of games has it.
api::GameCardData CardOf(TestGame& game, const std::string& id) {
  // Turns the parser's callback into a task, so that the test can wait for it in a straight line.
  // The callback holds its own copy of the completion source.
  CompletionSource<api::GameCardData> card;
  The<api::ApiData>().Get<api::MiniGameDataParser>()->AggregateData(
      true, {id}, [card](auto& data, bool) { card.Complete(data.value()); });
  return Await(game, card.GetTask());
}

}  // namespace

TEST(EarlierMatch3, TheOlderTownLeadsInAPlayerWinsGoesOnAndComesBack) {
  TestGame game;
  auto servers = Servers::Start(Wire::Memory, The<PersistentData>().PathOf("servers"), 1, [] { return "new"; });
  servers->Connect();
  std::string token = servers->Control(HttpMethod::Post, "players/new/tokens").at("user").at("token");
  AddTo(game, New<api::ApiSession>(network::ClientConfig{.Host = servers->Address(), .UserToken = token}));
  // Reads the backend's state afresh at each call and gives level, energy and coins in that order.
  auto standing = [&] {
    Json state = servers->State();
    return std::tuple(int(state["Match3"]["Level"]), int(state["Energy"]["Amount"]), int(state["Wallet"]["Coins"]));
  };

  bool isLoading = false, isBack = false;
  auto pairs = New<legacy::GameIdPairs>();
  pairs->Pairs = {{"match3", "QMatch3"}};
  auto launcher = AddTo(game, New<legacy::LoadGameWrapper>({
                                  .GameIdPairs = pairs,
                                  .SoundBanks = {{"match3", {}}},
                                  .LoadSoundBanks = [](auto) { return Task<>::Done(); },
                                  .ExitMiniGame =
                                      [&] {
                                        isBack = true;
                                        The<SceneLoader>().Load("Empty");
                                      },
                                  .ShowLoading =
                                      [&](auto shown) {
                                        // With no loading screen to fade in or out, the wrapper's
                                        // continuation is called at once. Without that call the
                                        // loading would not go on.
                                        isLoading = true;
                                        shown();
                                      },
                                  .HideLoading =
                                      [&](auto hidden) {
                                        isLoading = false;
                                        hidden();
                                      },
                              }));
  auto card = CardOf(game, "match3");
  // This town has no way into the newer game, whatever the backend says.
  card.V2 = true;
  launcher->LoadGame(card);
  game.Run(1);
  auto board = The<World>().Find<EntryPoint>();
  // The board is used right below, so the test must stop here if it is absent.
  ASSERT_TRUE(board && !isLoading);
  EXPECT_EQ(standing(), std::tuple(1, 90, 300));
  // The town's numbers replace none of the game's own.
  int moves = board->RunningLevel()->Parts().Board->Settings().ListTask.MaximumNumberSteps;
  EXPECT_EQ(board->RunningLevel()->Parts().Channels->CurrentStep->Value(), moves);

  // Plenty of steps, so that the bot can't lose by running out of them. This comes after the
  // comparison above, which needs the untouched number.
  board->RunningLevel()->Parts().Channels->CurrentStep->Set(500);
  // The bot calls this for every frame it lets pass. Dialogues are tapped away here, as they would
  // otherwise stand between the bot and the board.
  auto frame = [&] {
    game.Frame(0.05f);
    if (auto dialogue = Shown<ui::zorvik::InfoDialogueScreenUI>()) TapOn(game, dialogue->NextButton()->Button());
  };
  auto outcome = match3earlier::Bot({.Root = board, .Frame = frame}).PlayLevel();
  EXPECT_TRUE(outcome.IsWin) << testing::PrintToString(outcome.Faults);
  game.Run(6);
  // The win raises the level from 1 to 2 and pays 100 coins, 300 to 400, while the energy stays at
  // 90.
  EXPECT_EQ(standing(), std::tuple(2, 90, 400));
  auto window = Shown<match3::WinScreen>();
  ASSERT_TRUE(window);
  EXPECT_EQ(window->Resources->CoinsDynamicText->GetText(), "400");
  EXPECT_TRUE(The<api::WinReports>().TakeUnseenRewards().empty()) << "The town needn't show it again";

  TapOn(game, window->PlayButton);
  game.Run(2);
  // Looked up again, so that the label and the close button below belong to the level that is now
  // running.
  board = The<World>().Find<EntryPoint>();
  EXPECT_EQ(board->LevelNumber->CurrentLevel->GetText(), "Level 2");
  // Going on to the next level costs 10 energy, from 90 to 80, and is charged at the start and not
  // at the end.
  EXPECT_EQ(standing(), std::tuple(2, 80, 400));
  TapOn(game, Shown<ui::zorvik::InfoDialogueScreenUI>()->NextButton()->Button());
  game.Run(1);
  TapOn(game, board->CloseButton);
  game.Run(1);
  EXPECT_TRUE(isBack);
  // Leaving in the middle of a level gives no energy back and changes neither level nor coins.
  EXPECT_EQ(standing(), std::tuple(2, 80, 400));
}

}  // namespace journeys
