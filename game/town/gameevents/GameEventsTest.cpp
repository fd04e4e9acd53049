/*
 * Tests the order in which events run, how they end, and when the standard kinds become ready.
 * Events append letters to Ran, and RunAWhile returns those and clears them, so each expectation
 * covers only what ran since the last one. An empty string means that the queue was held up or had
 * nothing ready.
 */
#include "engine/test/TestGame.h"
#include "game/town/gameevents/GameEventsEntity.h"
#include "game/town/gameevents/StandardGameEvents.h"
#include "game/town/ui/UiWidgetIds.h"
#include "game/unused/town/GameEventPrefsUtils.h"

namespace town {

using enum GameEventPriority;

namespace {

// Writes its letter down when it runs.
struct LetterEvent : BaseGameEvent {
  // Quick finishes within Run, Lasting goes on until the test finishes or disposes it, and Broken
  // throws an update later.
  enum class Kind { Quick, Lasting, Broken };

  LetterEvent(std::string& ran, char letter, Kind kind) : Ran(ran), Letter(letter), Is(kind) { SetReady(true); }

  using BaseGameEvent::Finish;
  using BaseGameEvent::SetReady;
  bool IsRepeatable() const override { return Repeats; }
  Task<> Run() override {
    Ran += Letter;
    if (Is == Kind::Quick) Finish();
    if (Is != Kind::Broken) co_return;
    co_await Yield();
    throw InvalidOperation("out of order");
  }

  std::string& Ran;
  char Letter;
  Kind Is;
  bool Repeats = false;
};

// This and the next differ in the user-dependent interface, which is what the last test tells them
// apart by.
struct TownsEvent : LetterEvent {
  static constexpr std::string_view PreferenceKey = "seen";
};
struct PlayersEvent : LetterEvent, IUserDependentGameEvent {
  static constexpr std::string_view PreferenceKey = "seen_by_player";
};
STORED_GAME_EVENT(TownsEvent)
STORED_GAME_EVENT(PlayersEvent)

struct GameEventsTest : testing::Test {
  using enum LetterEvent::Kind;

  // The priority may be a plain number or one of the named ones, which lets tests go beyond the
  // named range.
  Ref<LetterEvent> Add(char letter, auto priority, LetterEvent::Kind kind = Quick) {
    auto event = New<LetterEvent>(Ran, letter, kind);
    Queue->Add(event, priority);
    return event;
  }
  std::string RunAWhile() {
    Game.Run(0.2f);
    return std::exchange(Ran, {});
  }
  // Can be called several times in a test, since running the queue again only sets the same flag
  // and asks for a choice.
  void Start(Ref<IGameEvent> event) {
    Queue->Add(std::move(event), Normal);
    Queue->Run();
  }

  // Declared before the game, so that it is destroyed after it: the events hold a reference to
  // this string.
  std::string Ran;
  TestGame Game;
  Ref<GameEventsEntity> Queue = AddTo(Game, New<GameEventsEntity>());
  Ref<Property<bool>> IsIdle = New<Property<bool>>(false);
  Ref<Command<RouteStateEvent>> Routed = New<Command<RouteStateEvent>>();
};

}  // namespace

TEST_F(GameEventsTest, RunsWhatIsReadyByPriorityAndThenInOrder) {
  Add('e', 300);
  auto first = Add('b', Normal);
  Add('c', Normal);
  auto late = Add('d', Maximal);
  late->SetReady(false);
  EXPECT_EQ(RunAWhile(), "");
  Queue->Run();
  Add('a', -1);
  // The -1 comes first and the 300 last, though it was added first. The event 'd' isn't ready and
  // is passed over without holding up the rest.
  EXPECT_EQ(RunAWhile(), "abce");
  EXPECT_TRUE(first->IsDisposed());
  late->SetReady(true);
  EXPECT_EQ(RunAWhile(), "d");
}

TEST_F(GameEventsTest, NeverInterruptsAndPutsARepeatableEventBehindItsEquals) {
  Queue->Run();
  auto lasting = Add('r', Low, Lasting);
  lasting->Repeats = true;
  Add('b', Low);
  EXPECT_EQ(RunAWhile(), "r");
  Add('a', Maximal);
  EXPECT_EQ(RunAWhile(), "");
  lasting->Finish();
  // The event 'r' is finished but still ready, so it goes back in behind 'b', which has the same
  // priority, and runs once more.
  EXPECT_EQ(RunAWhile(), "abr");

  auto waiting = Add('c', Low);
  Queue->Dispose();
  EXPECT_TRUE(lasting->IsDisposed() && waiting->IsDisposed());
  EXPECT_EQ(RunAWhile(), "");
}

TEST_F(GameEventsTest, GoesOnPastEventsThatFailOrAreDisposed) {
  Game.ExpectError("out of order");
  Queue->Run();
  auto once = Add('a', High, Broken), again = Add('b', High, Broken);
  again->Repeats = true;
  // Disposed before its turn, so its letter must not turn up.
  Add('x', High)->Dispose();
  auto lasting = Add('c', Normal, Lasting);
  Add('d', Low);
  // The event 'b' is repeatable and still ready after it failed, but is set aside, so there is no
  // second 'b' here.
  EXPECT_EQ(RunAWhile(), "abc");
  EXPECT_TRUE(once->IsDisposed());
  lasting->Dispose();
  EXPECT_EQ(RunAWhile(), "d");

  // Only a change to ready brings it back, so it has to be made unready first.
  again->SetReady(false);
  again->SetReady(true);
  EXPECT_EQ(RunAWhile(), "b");
}

TEST_F(GameEventsTest, AScreenIsOpenedFromTheHudAndHoldsTheQueueUntilSomethingIsRouted) {
  Start(New<ShowScreenGameEvent>({
      .GetOpenScreenTask = [this] { return Ran += 's', Task<bool>::Done(true); },
      .IsAllowedRouteState = New<Property<bool>>(true),
      .IsMainScreenIdle = IsIdle,
      .StateEvent = Routed,
      .Route = [this](const RouteState& state) { Ran += state.Contains(UiWidgetIds::HudMain) ? 'h' : '?'; },
  }));
  Add('z', Low);
  // The main screen isn't idle, so the event asks for the HUD first. It keeps its turn meanwhile,
  // and 'z' has to wait.
  EXPECT_EQ(RunAWhile(), "h");
  Routed->Execute({});
  IsIdle->Set(true);
  EXPECT_EQ(RunAWhile(), "s");
  // Opening the screen didn't end the event. This next routing does.
  Routed->Execute({});
  EXPECT_EQ(RunAWhile(), "z");
}

TEST_F(GameEventsTest, MissionsAreShownOnceForEachTimeThatRewardsWait) {
  auto hasRewards = New<Property<bool>>(true), isFlying = New<Property<bool>>(true);
  Start(New<ClaimMissionsRewardsGameEvent>({
      .ShowMissions = [this] { Ran += 'm'; },
      .HasMissionsToClaim = hasRewards,
      .RouteState = Routed,
      .IsAllowedRouteState = &RouteStateEvent::IsCompleted,
      .IsRewardAnimationPlaying = isFlying,
  }));
  Routed->Execute({RouteStateEvent::EventType::Completed});
  // Rewards wait and the route is completed, but the reward animation still holds the event back.
  EXPECT_EQ(RunAWhile(), "");
  isFlying->Set(false);
  Add('z', Low);
  EXPECT_EQ(RunAWhile(), "m");
  // The event lasts until no rewards are left, and only then lets 'z' run. When rewards wait
  // again, it runs anew.
  hasRewards->Set(false);
  EXPECT_EQ(RunAWhile(), "z");
  hasRewards->Set(true);
  EXPECT_EQ(RunAWhile(), "m");
}

TEST_F(GameEventsTest, TheOtherKindsWaitForTheirMoment) {
  auto isAway = New<Property<bool>>(true), isRouting = New<Property<bool>>(true);
  auto claimed = New<Command<>>();
  Start(New<OpenScreenDeepLinkGameEvent>({{}, [this](auto&) { Ran += 'l'; }, isAway, isRouting}));
  Start(New<ShowMiningCompleteGameEvent>({[this] { Ran += 'c'; }, IsIdle, claimed}));
  Start(New<ShowMissionGameEvent>({[this] { Ran += 'd'; }, IsIdle}));
  isAway->Set(false);
  // The link needs both properties to be false, and one of them still isn't.
  EXPECT_EQ(RunAWhile(), "");
  isRouting->Set(false);
  // Idle for a moment only, with no update between. That is enough for 'c' to run after the link.
  IsIdle->Set(true);
  IsIdle->Set(false);
  EXPECT_EQ(RunAWhile(), "lc");
  IsIdle->Set(true);
  // The main screen is idle now, but 'c' keeps the queue until its claim is executed, and 'd' runs
  // after that.
  EXPECT_EQ(RunAWhile(), "");
  claimed->Execute();
  EXPECT_EQ(RunAWhile(), "d");
}

TEST(StoredGameEvents, AreListedByWhatTheyAre) {
  using namespace GameEventPrefsUtils;
  // Matches a list that has an event type with this key, whatever else has been registered in the
  // program.
  auto withKey = [](auto key) { return testing::Contains(testing::Field(&EventType::PreferenceKey, key)); };
  EXPECT_THAT(GetGameEventTypes<IGameEvent>(), AllOf(withKey("seen"), withKey("seen_by_player")));
  EXPECT_THAT(GetGameEventTypes<IUserDependentGameEvent>(), AllOf(Not(withKey("seen")), withKey("seen_by_player")));
}

}  // namespace town
