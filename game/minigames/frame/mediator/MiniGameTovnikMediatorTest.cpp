/*
 * Plays visits to a minigame against canned backend answers and checks what the mediator starts,
 * charges, reports and pays. The fixture prepares a good answer for each common request, and a
 * test then swaps one for an error, stalls it or keeps the line to answer it later, so the test
 * itself decides the order in which answers arrive. Time passes when the test runs the game.
 * Outcomes are read from the finished tasks, from the number of requests the servers saw and from
 * the coins on the cards.
 */
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"

#include "engine/assets/Assets.h"
#include "engine/net/Network.h"
#include "engine/scene/Instantiate.h"
#include "engine/streams/MessageBroker.h"
#include "game/api/errors/ErrorHandler.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/api/player/LateCalls.h"
#include "game/api/player/ResourcesParser.h"
#include "game/api/test/ApiFixture.h"
#include "game/minigames/frame/ending/FailScreen.h"
#include "game/minigames/frame/levels/MiniGameInitializer.h"
#include "game/minigames/frame/levels/MinigameNames.h"
#include "game/minigames/frame/levels/Scores.h"
#include "game/minigames/frame/mediator/TutorialFlow.h"
#include "game/minigames/frame/reports/Analytics.h"
#include "game/minigames/match3earlier/GlobalCtx.h"
#include "game/minigames/strap/GlobalCtx.h"

namespace minigames::frame {

namespace {

using testing::ElementsAre;
using enum LevelStart;

// A player with 2 energy is at level 4 of the stacking game, which pays 12 coins.
struct MediatorTest : api::ApiFixture {
  // An answer set here serves repeated requests until a test replaces it. The paths carry no
  // query, so one entry covers every level that is started, lost or won.
  MediatorTest() {
    SetEnergy(2);
    SetCard("UNLOCKED");
    Servers->Answer("mini-game/start", "{}");
    Servers->Answer("mini-game/fail", "{}");
    Servers->Answer("mini-game/success", Paid);
  }

  // The next point is due in 90 seconds, so a test that runs longer than that sees energy return.
  // The doubled braces are how fmt writes a literal one.
  static std::string Energy(int amount) {
    return fmt::format(R"({{"userId": "1", "currentAmount": {}, "capacity": 100,
        "restorationPeriod": "PT2M", "nextPointRestoredAt": null, "nextPointRestoredInSec": 90,
        "isInfinite": false, "infiniteUntil": null, "infiniteInSec": null}})",
                       amount);
  }
  void SetEnergy(int amount) { Servers->Answer("user/action-points", Energy(amount)); }
  // The level stays 4 whatever has been won, so a test that plays on after a win is given the same
  // level again.
  static std::string Card(std::string_view status) {
    return fmt::format(R"({{"metaBusinessId": "stack", "status": "{}", "currentLevel": 4,
        "multiplier": 1, "actionPointsValue": 1, "compositeReward": {{"commonReward": {{"reward":
            {{"actionPoints": {{"points": 0}}, "experience": 1, "resources": 12}}}}}}}})",
                       status);
  }
  void SetCard(std::string_view status) { Servers->Answer("mini-game/stack/status", Card(status)); }
  static std::string Coins(int amount) { return fmt::format(R"({{"userId": "1", "resourcesAmount": {}}})", amount); }
  void SetCoins(int amount) { Servers->Answer("user/resources", Coins(amount)); }
  // The balance known from the backend and the winnings of the visit are kept apart and added up.
  // A win may thus be in one of them but not in both: 100 + 12 is right, while 112 + 12 counts it
  // twice.
  static int CoinsOnCards() {
    return The<MiniGameInitializer>().ResourcesCount + MiniGameScoreData::SessionResources.Get();
  }

  // Returns the task without waiting for it, so that a test can act while the start is still under
  // way. Levels grows when the callback comes, which a refused start must not cause.
  Task<LevelStart> Start() {
    return Mediator.StartNewLevel("stack", [this](std::optional<int> level) { Levels.push_back(level.value_or(0)); });
  }
  template <class T>
  T Await(Task<T> task) {
    return engine::Await(Game, std::move(task));
  }

  // Pays the same 12 coins that the card promises.
  static constexpr auto Paid = R"({"reward": {"actionPoints": {"points": 0}, "experience": 1, "resources": 12}})";
  MiniGameTovnikMediator& Mediator = The<MiniGameTovnikMediator>();
  // Those that have begun; 0 for one without a number.
  std::vector<int> Levels;
};

}  // namespace

TEST_F(MediatorTest, ALevelCostsEnergyPaysWhatTheBackendSaysAndIsReportedOnce) {
  int begun = 0, left = 0;
  std::vector<bool> ended;
  AddTo(Game, Mediator.LevelEnded().Subscribe([&](bool isWon) { ended.push_back(isWon); }));
  AddTo(Game, Mediator.GameStarted().Subscribe([&] { ++begun; }));
  Mediator.SetupMiniGameContexts([&] { ++left; }, true);

  // The start takes one of the 2 points, which leaves the 1 expected below.
  EXPECT_EQ(Await(Start()), Started);
  EXPECT_EQ(Servers->Count("mini-game/start?miniGameBusinessId=stack&gameLevel=4"), 1);
  EXPECT_THAT(Levels, ElementsAre(4));
  EXPECT_EQ(begun, 1);
  EXPECT_EQ(Mediator.ActionPoints->Value(), 1);
  EXPECT_TRUE(Mediator.HasReward());

  // The task is kept rather than awaited to look at the moment between the report and its answer:
  // the reward that was promised at the start is withdrawn until the backend confirms it.
  auto win = Mediator.SavePassedLevel("stack", 4);
  EXPECT_FALSE(Mediator.HasReward()) << "Nobody has paid yet";
  EXPECT_TRUE(Await(win));
  EXPECT_EQ(Mediator.GetEndGameReward(BoosterSprites()).value().Amount, 12);
  EXPECT_THAT(ended, ElementsAre(true));

  // The level has been won, so leaving reports no loss.
  Mediator.ExitMiniGame("stack");
  EXPECT_EQ(left, 1);
  EXPECT_EQ(Servers->Count("mini-game/fail"), 0);
  // This second level is left unfinished, which is a loss. Leaving twice must still report it
  // once.
  Await(Start());
  Mediator.ExitMiniGame("stack");
  Mediator.ExitMiniGame("stack");
  EXPECT_EQ(Servers->Count("mini-game/fail?miniGameBusinessId=stack&level=4"), 1);
}

// The parser may be asking by itself, as after a failure.
TEST_F(MediatorTest, EnergyThatIsToldLateGivesNoPointBack) {
  // Energy is asked for while the start is being handled, so the answer of 2 dates from before the
  // charge. It arrives when the mediator already counts 2 - 1 = 1, and must not raise that to 2
  // again.
  std::vector<Ref<HttpLine>> late;
  Servers->On("mini-game/start", [&](HttpLine& line) {
    Servers->On("user/action-points", [&](HttpLine& question) { late.push_back(&question); });
    The<api::ApiData>().Get<api::ActionPointsParser>()->RequestAnew(api::Failures::Silent);
    line.Answer({.Body = "{}"});
  });
  Await(Start());
  // Later questions get the charged amount. The one already kept in the list is answered by hand
  // with the old one.
  SetEnergy(1);
  late.at(0)->Answer({.Body = Energy(2)});
  Game.Run(1);
  EXPECT_EQ(Mediator.ActionPoints->Value(), 1);
}

// The cases run in order on one game and build on each other: the second gives back the energy
// that the first took, and the third unlocks the card that the second locked. Moving one changes
// what the next one tests.
TEST_F(MediatorTest, WhoeverAsksIsToldWhyNoLevelStarts) {
  struct Case {
    const char* What;
    std::function<void()> Arrange;
    LevelStart Outcome;
  } cases[] = {
      {"without energy", [this] { SetEnergy(0); }, NoEnergy},
      {"a locked game", [this] { SetEnergy(2), SetCard("LOCKED"); }, Refused},
      {"a refusal", [this] { SetCard("UNLOCKED"), Servers->Answer("mini-game/start", "{}", 400); }, Refused},
      {"no answer", [this] { Servers->Stall("mini-game/start"); }, Refused},
      {"no card", [this] { Servers->Answer("mini-game/stack/status", "", 500); }, Refused},
  };
  for (auto& [what, arrange, outcome] : cases) {
    SCOPED_TRACE(what);
    arrange();
    // Marks the energy as outdated, so that the amount set by this case counts and not the one
    // told in the case before.
    The<api::ApiData>().SetDirty<api::ActionPointsParser>();
    auto start = Start();
    // Runs past the time the mediator is ready to wait, so that even the start without an answer
    // has to be over.
    Game.Run(MiniGameTovnikMediator::Patience + 0.5f);
    ASSERT_TRUE(start.IsDone());
    EXPECT_EQ(start.Result(), outcome);
    EXPECT_THAT(Levels, ElementsAre());
    // A refusal is an answer, so nothing is open after it. When the start request itself stays
    // unanswered, the backend may have carried it out, and the flag has to say so.
    bool isInDoubt = The<api::LateCalls>().MayArrive->Value();
    EXPECT_EQ(isInDoubt, std::string_view(what) == "no answer") << "The backend may charge for it yet";
    // Lowered by hand, or the next case would find the doubt of this one.
    The<api::LateCalls>().MayArrive->Set(false);
  }
}

// The refusal must settle the task as false, take the reward away and still let the one waiting
// for fresh energy go on.
TEST_F(MediatorTest, AWinThatTheBackendRefusesPaysNothing) {
  Await(Start());
  Servers->Answer("mini-game/success", "{}", 400);
  auto win = Mediator.SavePassedLevel("stack", 4);
  bool isUpToDate = false;
  // Asked for while the win is under way. The callback checks the order itself: it may come once
  // the win is settled, and not earlier.
  Mediator.UpdateActionPointsData([&] {
    isUpToDate = true;
    EXPECT_TRUE(win.IsDone()) << "Whoever shows the reward must know it";
  });
  EXPECT_FALSE(Await(win));
  Game.Frame();
  EXPECT_TRUE(isUpToDate);
  EXPECT_FALSE(Mediator.HasReward());
}

// A win may arrive when the player is long back in town.
TEST_F(MediatorTest, NobodyIsToldThatTheCoinsOfAWinDoNotCome) {
  // Counts the errors that would be shown to the player. Failing to fetch the balance must not be
  // among them, though the win itself was accepted.
  int told = 0;
  AddTo(Game, The<api::ErrorHandler>().ErrorReceived().Subscribe([&] { ++told; }));
  Servers->Answer("user/resources", "", 500);
  Await(Start());
  Await(Mediator.SavePassedLevel("stack", 4));
  Game.Run(5);
  // Proves that the coins were asked for at all, since otherwise hearing of no error would mean
  // nothing.
  EXPECT_GT(Servers->Count("user/resources"), 0);
  EXPECT_EQ(told, 0);
}

// The card names the level to play, so asking for it before the win is known would give the level
// just won. The count therefore stays at 1, from the first start, while the win is open, and
// reaches 2 after its answer.
TEST_F(MediatorTest, TheNextLevelWaitsUntilTheBackendKnowsOfTheWin) {
  Await(Start());
  Ref<HttpLine> win;
  Servers->On("mini-game/success", [&](HttpLine& line) { win = &line; });
  Mediator.SavePassedLevel("stack", 4);
  auto next = Start();
  Game.Run(0.5f);
  EXPECT_EQ(Servers->Count("mini-game/stack/status"), 1);
  win->Answer({.Status = 200, .Body = "{}"});
  EXPECT_EQ(Await(next), Started);
  EXPECT_EQ(Servers->Count("mini-game/stack/status"), 2);
}

// The next start has to deliver the outstanding win before it trusts the card, even if the backend
// recovers in the middle of that start.
TEST_F(MediatorTest, ABackendThatIsJustBackHearsOfTheWinBeforeTheNextLevel) {
  Await(Start());
  Servers->Answer("mini-game/success", "", 503);
  Mediator.SavePassedLevel("stack", 4);
  Game.Run(MiniGameTovnikMediator::Patience + 0.5f);
  // Whichever question comes first is cut off, and from then on the backend works: both questions
  // and the report of the win get proper answers. The mediator has to ask again and find the win
  // undelivered.
  auto comeBack = [this](HttpLine& line) {
    line.Fail("cut");
    Servers->Answer("mini-game/success", "{}");
    SetEnergy(2);
    SetCard("UNLOCKED");
  };
  for (auto question : {"user/action-points", "mini-game/stack/status"}) Servers->On(question, comeBack);
  EXPECT_EQ(Await(Start()), Started);
  EXPECT_TRUE(The<api::WinReports>().AreAllTold()) << "It would be the same level";
}

TEST_F(MediatorTest, ALevelStartedAheadOfItsGameIsPaidAndToldOnce) {
  int begun = 0;
  AddTo(Game, Mediator.GameStarted().Subscribe([&] { ++begun; }));
  // Starting ahead already charges for the level. The start by the game itself then takes over
  // that level, so one request is sent while the callback still receives level 4.
  EXPECT_EQ(Await(Mediator.StartAhead("stack")), Started);
  EXPECT_EQ(Await(Start()), Started);
  EXPECT_THAT(Levels, ElementsAre(4));
  EXPECT_EQ(Servers->Count("mini-game/start"), 1);
  EXPECT_EQ(begun, 1);
  Await(Mediator.SavePassedLevel("stack", 4));

  // An impatient player.
  auto first = Start(), second = Start();
  // Two starts were asked for in a row, without waiting. Together they cost one more request, 2 in
  // all, and add one entry to the levels, also 2 in all.
  Await(first);
  EXPECT_EQ(Servers->Count("mini-game/start"), 2);
  EXPECT_EQ(Levels.size(), 2);
}

// The balance and the winnings are separate, so a late balance has to be assigned to the right
// side of a win. One that belongs to a visit already over must be ignored.
TEST_F(MediatorTest, CoinsThatAreToldLateAreThoseFromBeforeTheVisitAndOfNoOther) {
  Ref<HttpLine> question;
  Servers->On("user/resources", [&](HttpLine& line) { question = &line; });
  // Answers the question asked last, as the handler overwrites the kept line each time, and runs a
  // frame for the answer to take effect.
  auto answer = [&](int coins) {
    question->Answer({.Body = Coins(coins)});
    Game.Frame();
  };
  // A reference, so each check below reads the present value.
  int& known = The<MiniGameInitializer>().ResourcesCount;
  Await(Mediator.StartAhead("stack"));
  Game.Run(MiniGameTovnikMediator::Patience + 5);
  Await(Mediator.SavePassedLevel("stack", 4));
  answer(100);
  EXPECT_EQ(known, 100) << "Who wins again before the next answer would see only what this visit has brought";
  answer(112);
  // The 112 already holds the win of 12, which the visit counts by itself. The known balance
  // therefore stays at 112 - 12 = 100.
  EXPECT_EQ(known, 100);

  Await(Mediator.StartAhead("stack"));
  Mediator.ExitMiniGame("stack");
  // A new game sets its own balance before the question from the previous visit is answered.
  // Taking a win off that answer would wrongly leave 100.
  The<MiniGameInitializer>().InitializeGame({.ResourcesCount = 112});
  answer(112);
  EXPECT_EQ(known, 112) << "The next game has begun with them";
}

// The first balance to arrive is 112 and includes the win. With the 12 of the visit added on top
// the cards would show 124.
TEST_F(MediatorTest, CoinsThatAreToldOnlyAfterAWinHoldItOnce) {
  Servers->Answer("user/resources", "", 503);
  Await(Mediator.StartAhead("stack"));
  Await(Mediator.SavePassedLevel("stack", 4));
  SetCoins(112);
  Game.Run(20);
  EXPECT_EQ(CoinsOnCards(), 112);
}

TEST_F(MediatorTest, WhoCameWithoutCoinsHasThoseOfAWinOnceWhileOthersAskForThemToo) {
  // Zero is a real balance here and not a missing one: 0 before the win and 12 after it must show
  // 12, neither 0 nor 24.
  SetCoins(0);
  Await(Mediator.StartAhead("stack"));
  Game.Run(1);
  Ref<HttpLine> question;
  // From here on the balance is answered by hand, so that the win is settled before the new amount
  // is told.
  Servers->On("user/resources", [&](HttpLine& line) { question = &line; });
  Await(Mediator.SavePassedLevel("stack", 4));
  // As the older town does when it hears of the win.
  The<api::ApiData>().Get<api::ResourcesParser>()->RequestAnew();
  question->Answer({.Body = Coins(12)});
  Game.Frame();
  EXPECT_EQ(CoinsOnCards(), 12);
}

// As after a failure, when the parser asks again by itself.
TEST_F(MediatorTest, CoinsThatAreToldBeforeTheWinThatPaidThemAreOnNoCardTwice) {
  SetCoins(100);
  Await(Mediator.StartAhead("stack"));
  Game.Run(1);
  Ref<HttpLine> win;
  // Keeps the answer to the win back while the balance that includes it is already told: 112 comes
  // first, the 12 afterwards.
  Servers->On("mini-game/success", [&](HttpLine& line) { win = &line; });
  Mediator.SavePassedLevel("stack", 4);
  Game.Run(1);
  SetCoins(112);
  The<api::ApiData>().Get<api::ResourcesParser>()->RequestAnew(api::Failures::Silent);
  Game.Run(1);
  // No further balance can arrive and put the sum right, so the cards must be correct from these
  // two answers alone.
  Servers->Stall("user/resources");
  win->Answer({.Body = Paid});
  Game.Run(1);
  EXPECT_EQ(CoinsOnCards(), 112);
}

// Tries both orders in two rounds: a balance told before the answer to the win, and one told after
// it that still dates from before. In either case the 12 coins have to be added.
TEST_F(MediatorTest, CoinsFromBeforeAWinTakeItOffNoCard) {
  std::vector<Ref<HttpLine>> questions;
  Ref<HttpLine> win;
  Servers->On("user/resources", [&](HttpLine& line) { questions.push_back(&line); });
  Servers->On("mini-game/success", [&](HttpLine& line) { win = &line; });
  Await(Mediator.StartAhead("stack"));
  for (int level : {0, 1}) {
    // The first round plays the level that was started ahead.
    if (level == 1) Await(Start());
    Mediator.SavePassedLevel("stack", 4 + level);
    Game.Run(0.1f);
    // The first are told just before the win's answer, the others just after it.
    if (level == 0) questions.at(0)->Answer({.Body = Coins(100)});
    win->Answer({.Body = Paid});
    Game.Frame();
    if (level == 1) questions.at(1)->Answer({.Body = Coins(112)});
    Game.Frame();
    // Round one gives 100 + 12 = 112. In round two the 112 holds the first win but not the second,
    // so the cards show 112 + 12 = 124.
    EXPECT_EQ(CoinsOnCards(), 112 + 12 * level);
  }
}

// The older town tells by itself what the player has when a game begins, and asks for it with each win.
TEST_F(MediatorTest, WhoLeavesAGameBeforeTheCoinsAreToldHasThoseOfTheNextWinOnce) {
  Ref<HttpLine> question;
  Servers->On("user/resources", [&](HttpLine& line) { question = &line; });
  Await(Mediator.StartAhead("stack"));
  Mediator.ExitMiniGame("stack");
  // The visit ends with its session. The coins it asked for were never told, and the game below
  // gets its 100 from outside instead.
  Session->Dispose();
  Session = AddTo(Game, New<api::ApiSession>(network::ClientConfig{.Host = "https://api.test/", .UserToken = "U"}));
  The<MiniGameInitializer>().InitializeGame({.ResourcesCount = 100});
  Await(Start());
  Await(Mediator.SavePassedLevel("stack", 4));
  The<api::ApiData>().Get<api::ResourcesParser>()->RequestAnew();
  // The handler overwrites the kept line, so this answers the latest question. The 112 is the 100
  // from the beginning plus the win, and must not become 124.
  question->Answer({.Body = Coins(112)});
  Game.Frame();
  EXPECT_EQ(CoinsOnCards(), 112);
}

// Three visits' worth of trouble in a row, each continuing with the coins of the one before: a win
// answered too late, one level reported twice, and an answer lost on the way.
TEST_F(MediatorTest, AWinThatIsAnsweredInTheNextVisitOrReportedAgainCountsOnce) {
  SetCoins(100);
  Await(Mediator.StartAhead("stack"));
  Ref<HttpLine> win;
  // Keeps the first report. Repeated ones are left without an answer, so the late answer below
  // belongs to the visit in which the level was won.
  Servers->On("mini-game/success", [&](HttpLine& line) { win = win ? win : Ref(&line); });
  Mediator.SavePassedLevel("stack", 4);
  Game.Run(MiniGameTovnikMediator::Patience + 0.5f);
  Mediator.ExitMiniGame("stack");

  // The backend has paid for it by now.
  SetCoins(112);
  // The new visit begins with 112, which includes the win. Its late answer must add nothing, or
  // the cards would show 124.
  ResetScores();
  Await(Mediator.StartAhead("stack"));
  Game.Run(1);
  win->Answer({.Body = Paid});
  Game.Frame();
  EXPECT_EQ(CoinsOnCards(), 112);

  // It tells the same level again until it knows of the win, and is back for that before it is for the coins.
  Servers->Answer("mini-game/success", "", 503);
  // With the backend down the level is won, started again and won again. Both reports are for
  // level 4, so they pay once: 112 + 12 = 124.
  Mediator.SavePassedLevel("stack", 4);
  Await(Start());
  Mediator.SavePassedLevel("stack", 4);
  // The balance stays out of reach while the reports get through, so the 124 has to come from the
  // answer to the win.
  Servers->Answer("user/resources", "", 503);
  Servers->Answer("mini-game/success", Paid);
  Game.Run(20);
  EXPECT_EQ(CoinsOnCards(), 124);

  // Only the answer gets lost.
  SetCoins(124);
  Game.Run(20);
  // The backend books the win, but the line breaks before it can say so. The repeated report is
  // then refused as out of step. The new state is set before the line fails, so that whatever is
  // asked next already meets it.
  Servers->On("mini-game/success", [&](HttpLine& line) {
    SetCoins(136);
    Servers->Answer("mini-game/success", R"({"errorCode": "mini-game-level-out-of-sync"})", 400);
    line.Fail("cut");
  });
  Await(Start());
  Mediator.SavePassedLevel("stack", 5);
  Game.Run(20);
  // The refusal brings no reward with it, so the 12 coins show up through the balance: 124 + 12 =
  // 136.
  EXPECT_EQ(CoinsOnCards(), 136);
}

TEST_F(MediatorTest, ALevelWhoseGameHasBeenLeftMeanwhileIsLost) {
  Ref<HttpLine> waiting;
  Servers->On("mini-game/start", [&](HttpLine& line) { waiting = &line; });
  auto start = Start();
  Game.Run(0.2f);
  // The start request must be on its way before the player leaves, or there would be nothing to
  // lose.
  ASSERT_TRUE(waiting);
  Mediator.ExitMiniGame("stack");
  // Taken before the start is answered, so that waiting for it covers the loss that follows from
  // that answer.
  auto reported = Mediator.WhenReported();
  waiting->Answer({.Status = 200, .Body = "{}"});
  Await(reported);
  EXPECT_TRUE(The<api::LateCalls>().MayArrive->Value());
  EXPECT_THAT(Levels, ElementsAre());
  // The backend accepted the start, so it is told of the loss, although the game never heard that
  // a level had begun.
  EXPECT_EQ(Servers->Count("mini-game/fail?miniGameBusinessId=stack&level=4"), 1);
}

// The two answers take 12 seconds each, 24 together, and the start must survive the sum of them.
TEST_F(MediatorTest, ABackendThatIsOnlySlowStartsTheLevel) {
  Ref<HttpLine> card, paid;
  Servers->On("mini-game/stack/status", [&](HttpLine& line) { card = &line; });
  Servers->On("mini-game/start", [&](HttpLine& line) { paid = &line; });
  auto start = Start();
  Game.Run(12);
  card->Answer({.Body = Card("UNLOCKED")});
  Game.Run(12);
  paid->Answer({.Body = "{}"});
  EXPECT_EQ(Await(start), Started);
}

// The late answer to the first start must not end the second.
TEST_F(MediatorTest, ALevelThatIsAskedForAgainIsNotLost) {
  std::vector<Ref<HttpLine>> cards, starts;
  Servers->On("mini-game/stack/status", [&](HttpLine& line) { cards.push_back(&line); });
  Servers->On("mini-game/start", [&](HttpLine& line) { starts.push_back(&line); });
  auto first = Start();
  Game.Run(10);
  // Has to come before the line is cut, so that the repeated question for the card is answered at
  // once and the start request goes out.
  SetCard("UNLOCKED");
  cards.at(0)->Fail("cut");
  Game.Run(20.5f);
  EXPECT_EQ(first.Result(), Refused);

  auto again = Start();
  Game.Run(0.5f);
  ASSERT_EQ(starts.size(), 2);
  // The second start is answered before the first. When the answer to the abandoned one arrives
  // later, it must not be taken for a level that was left and report a loss for the one being
  // played.
  starts[1]->Answer({.Body = "{}"});
  EXPECT_EQ(Await(again), Started);
  starts[0]->Answer({.Body = "{}"});
  Game.Run(1);
  EXPECT_EQ(Servers->Count("mini-game/fail"), 0);
}

// The first player leaves a level open. With a new session the game's name, the reward and that
// open level must be gone, so leaving reports no loss on behalf of the second player.
TEST_F(MediatorTest, TheNextPlayerFindsNothingOfTheLast) {
  Await(Start());
  Session->Dispose();
  Session = AddTo(Game, New<api::ApiSession>(network::ClientConfig{.Host = "https://api.test/", .UserToken = "U"}));
  SetEnergy(0);
  EXPECT_EQ(Await(Start()), NoEnergy);
  EXPECT_EQ(Mediator.CurrGameName->Value(), "");
  EXPECT_FALSE(Mediator.HasReward());
  Mediator.ExitMiniGame("stack");
  EXPECT_EQ(Servers->Count("mini-game/fail"), 0);
}

// The new start waits for the stalled report of the loss. Ending the session during that wait must
// settle it as refused rather than leave it hanging.
TEST_F(MediatorTest, WhoSignsOutWhileTheLastLevelIsReportedStartsNoOther) {
  Await(Start());
  Servers->Stall("mini-game/fail");
  Mediator.SendLevelFailed();
  auto again = Start();
  Game.Run(1);
  Session->Dispose();
  Game.Run(20);
  EXPECT_EQ(again.Result(), Refused);
}

TEST(ArcadeMediator, WithoutAnybodySignedInLevelsAreFree) {
  TestGame game;
  auto& mediator = The<MiniGameTovnikMediator>();
  std::vector<int> exits;
  // Without the override a second setup keeps the exit that is already there, so the first two
  // rounds both call exit 1. The third replaces it.
  for (auto [exit, overrides] : {std::pair{1, false}, {2, false}, {3, true}}) {
    // The number is copied into the callback, which outlives this round of the loop.
    mediator.SetupMiniGameContexts([&exits, exit = exit] { exits.push_back(exit); }, overrides);
    The<strap::GlobalCtx>().Exit();
  }
  EXPECT_THAT(exits, ElementsAre(1, 1, 3));

  int begun = 0, reported = 0;
  auto& ctx = The<strap::GlobalCtx>();
  // The callback comes with the next frame and not within the call, so a caller can finish its own
  // setup first.
  auto start = ctx.StartNewLvl([&] { ++begun; });
  EXPECT_EQ(begun, 0);
  game.Frame();
  EXPECT_EQ(begun, 1);
  EXPECT_EQ(start.Result(), Started);
  EXPECT_TRUE(ctx.SavePassedLvl(1).Result());
  ctx.UpdateActionPoints([&] { ++reported; });
  EXPECT_EQ(reported, 1);
  EXPECT_FALSE(ctx.HasReward());

  The<TutorialFlow>().PlayingTutorial = true;
  // Set to a number beforehand, so that finding it empty proves the callback ran and was given no
  // level.
  std::optional<int> level = 7;
  The<match3earlier::GlobalCtx>().StartNewLvl([&](std::optional<int> given) { level = given; });
  EXPECT_EQ(level, std::nullopt);
  EXPECT_EQ(mediator.CommonResForLvl->Value(), 50);
}

TEST_F(MediatorTest, APointThatReturnsDuringALevelPaysForTheNextTry) {
  SetEnergy(1);
  Await(Start());
  EXPECT_EQ(Mediator.ActionPoints->Value(), 0);
  // Longer than the 90 seconds until the next point. The single point was spent at the start, so
  // the button can work only with the one that has returned.
  Game.Run(100);
  The<Analytics>().StartLevel("stack", 4);
  auto screen = Instantiate(The<Assets>().Load<FailScreen>("minigames/ending/FailScreen"));
  screen->Show();
  EXPECT_TRUE(screen->Continue->Button->Interactable());
}

TEST_F(MediatorTest, AWinDuringAShortOutageIsReportedAfterIt) {
  Await(Start());
  The<Network>().SetOffline(true);
  // Won while offline. The report has to wait for the connection, and it reaches the backend once.
  auto win = Mediator.SavePassedLevel("stack", 4);
  Game.Run(3);
  The<Network>().SetOffline(false);
  EXPECT_TRUE(Await(win));
  EXPECT_EQ(Servers->Count("mini-game/success"), 1);
}

// The way home and the next level wait no second time for what the player was told isn't saved yet. The level is the
// same one then, and its loss must not reach the backend before the win does.
TEST_F(MediatorTest, AWinThatIsStillToArriveIsInNobodysWay) {
  Await(Start());
  Servers->Stall("mini-game/success");
  auto win = Mediator.SavePassedLevel("stack", 4);
  Game.Run(MiniGameTovnikMediator::Patience + 0.5f);
  ASSERT_TRUE(win.IsDone());
  // False means here that the win isn't confirmed yet, since no refusal has come.
  EXPECT_FALSE(win.Result());
  auto home = Mediator.WhenReported();
  Game.Frame();
  EXPECT_TRUE(home.IsDone());

  auto again = Start();
  Game.Run(7);
  ASSERT_TRUE(again.IsDone());
  EXPECT_EQ(again.Result(), Started);
  Mediator.ExitMiniGame("stack");
  Game.Run(0.5f);
  // The loss is held back while the win is still unanswered.
  EXPECT_EQ(Servers->Count("mini-game/fail"), 0);
}

TEST_F(MediatorTest, BoostersThatAWinPromisesCannotBeSpentBefore) {
  Servers->Answer("mini-game/match3/status", R"({"metaBusinessId": "match3", "status": "UNLOCKED", "currentLevel": 4,
      "multiplier": 1, "actionPointsValue": 1, "compositeReward": {"commonReward": {"reward":
          {"actionPoints": {"points": 0}, "experience": 1, "resources": 12, "match3Items": ["HOOK"]}}}})");
  Servers->Answer("mini-game/match3/items", "", 404);
  // Starts without a callback for the level, which is allowed.
  EXPECT_EQ(Await(Mediator.StartNewLevel("match3", {})), Started);
  // The card lists a booster as reward for the level, and the player's own items can't be fetched.
  // What is merely promised must not fill the gap.
  EXPECT_TRUE(Mediator.Boosters.empty());
}

TEST_F(MediatorTest, NoEnergyIsPaidWhileBoostersAreLate) {
  Servers->Answer("mini-game/match3/status", R"({"metaBusinessId": "match3", "status": "UNLOCKED", "currentLevel": 4,
      "multiplier": 1, "actionPointsValue": 1})");
  Servers->Stall("mini-game/match3/items");
  auto start = Mediator.StartNewLevel("match3", {});
  Game.Run(MiniGameTovnikMediator::Patience + 0.5f);
  ASSERT_TRUE(start.IsDone());
  EXPECT_EQ(start.Result(), Refused);
  // The boosters are asked for before the level is paid. If they don't come, the start is given up
  // with no energy spent.
  EXPECT_EQ(Servers->Count("mini-game/start"), 0);
}

}  // namespace minigames::frame
