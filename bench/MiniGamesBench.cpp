#include "bench/Allocations.h"
#include "bench/HeapMegabytes.h"
#include "engine/files/Preferences.h"
#include "engine/frame/Clock.h"
#include "game/minigames/frame/visit/CommonGameActions.h"
#include "game/minigames/frame/visit/Visit.h"
#include "journeys/player/Arcade.h"
#include "journeys/player/Games.h"
#include "journeys/player/RegionMap.h"
#include "journeys/player/Town.h"

namespace {

using namespace std::chrono_literals;

// Without boosters and new obstacles, which the board would stop to introduce.
void OpenTheGamesWithEnergyToSpare(journeys::Player& player) {
  player.Servers().Change({{"Energy", {{"Amount", 1000}}},
                           {"Match3", {{"Level", 41}}},
                           {"Belongings", {{"Erasers", 0}, {"Brushes", 0}, {"Hooks", 0}}}});
  player.Tap("Hud/MiniGames/Button");
}

// From the tap on "Next level" until the new board is drawn and the host's loader has gone. Frames come as fast as they
// can, and the backend's work is counted, too.
void FromLevelToLevel(benchmark::State& state) {
  journeys::Player player("settler");
  OpenTheGamesWithEnergyToSpare(player);
  StartMatch3(player);
  int64_t frames = 0;
  for (auto _ : state) {
    state.PauseTiming();
    WaitForTheBoard(player)->End(true);
    player.WaitFor("WinScreen/Play/Ready");
    player.Wait(5s);
    player.Draw();
    state.ResumeTiming();

    player.Tap("WinScreen/Play/Ready");
    frames -= The<Clock>().FrameCount();
    WaitForTheBoard(player);
    frames += The<Clock>().FrameCount();
    player.Draw();
  }
  state.counters["frames"] = benchmark::Counter(double(frames), benchmark::Counter::kAvgIterations);
}
BENCHMARK(FromLevelToLevel)->Unit(benchmark::kMillisecond)->Iterations(9);

// What has ended on some trips from the town and back, and is still in memory.
void MeasureTrips(benchmark::State& state, journeys::Player& player, const std::function<void()>& trip) {
  // Pools and caches reach their size.
  for (int i = 0; i < 2; ++i) trip();
  double before = HeapMegabytes(player);
  for (auto _ : state) trip();
  state.counters["growth MB"] = HeapMegabytes(player) - before;
  state.counters["survivors"] = double(player.Game().Survivors().size());
}

void TenTripsToTheBoard(benchmark::State& state) {
  journeys::Player player("settler");
  OpenTheGamesWithEnergyToSpare(player);
  MeasureTrips(state, player, [&] {
    StartMatch3(player);
    WaitForTheBoard(player)->End(false);
    player.Wait(4s);
    player.Draw();
    player.Tap("Panels/Close");
    player.WaitFor("Games/Match3");
    player.Wait(4s);
    player.Draw();
  });
}
BENCHMARK(TenTripsToTheBoard)->Unit(benchmark::kMillisecond)->Iterations(10);

// The player is in one of the arcade games, whose help they have seen. Levels end as soon as they are told to.
struct ArcadeVisit {
  static constexpr const char* Games[] = {"munchet", "pantrix", "cabbo", "stack"};

  explicit ArcadeVisit(benchmark::State& state) : _link(fmt::format("miniGame/{}", Games[state.range(0)])) {
    state.SetLabel(Games[state.range(0)]);
    Player.Servers().Change({{"Energy", {{"Amount", 1000}}}});
    for (auto help : {"MunchetGameOnboardings", "BagGameOnboardings", "CabboGameOnboardings"}) Remember(help);
    for (auto page : {"Basics", "Boost", "Stinky", "Wind"}) Remember(fmt::format("{}_StackGameOnboards", page));
  }

  void Enter() {
    FollowLink(Player, _link);
    Player.WaitFor("HelpButton/Content");
    Player.Wait(1s);
  }
  void End(bool isWon) {
    Channels().Finish->Execute(isWon);
    Player.WaitFor(isWon ? "WinScreen/Continue" : "FailScreen/Continue");
  }
  // Until the next level is there and can be seen.
  void PlayOn(bool hasWon) {
    Player.Tap(hasWon ? "WinScreen/Continue" : "FailScreen/Continue");
    Player.WaitUntilGone(hasWon ? "WinScreen/Exit" : "FailScreen/Exit");
    Player.Draw();
  }
  void Leave() {
    Channels().Actions->QuitConfirm->Execute();
    Player.WaitFor("Hud/Player");
    Player.Wait(4s);
    Player.Draw();
  }

  journeys::Player Player{"gamer"};

 private:
  static void Remember(const std::string& help) { The<Preferences>().Set(help, 1); }
  static minigames::frame::VisitChannels Channels() { return minigames::frame::Visit::Current()->Channels(); }

  std::string _link;
};

// From the tap on "Next level" until the end of the last one has gone from the next. It may take 0.3 s.
void FromLevelToLevelOfAnArcadeGame(benchmark::State& state) {
  ArcadeVisit visit(state);
  visit.Enter();
  int64_t frames = 0;
  for (auto _ : state) {
    state.PauseTiming();
    visit.End(true);
    visit.Player.Wait(3s);
    visit.Player.Draw();
    state.ResumeTiming();

    frames -= The<Clock>().FrameCount();
    visit.PlayOn(true);
    frames += The<Clock>().FrameCount();
  }
  state.counters["frames"] = benchmark::Counter(double(frames), benchmark::Counter::kAvgIterations);
}
BENCHMARK(FromLevelToLevelOfAnArcadeGame)->DenseRange(0, 3)->Unit(benchmark::kMillisecond)->Iterations(9);

// Each with a level that is won, one that is lost and one that is left.
void TenVisitsToEachArcadeGame(benchmark::State& state) {
  ArcadeVisit visit(state);
  MeasureTrips(state, visit.Player, [&] {
    visit.Enter();
    for (bool isWon : {true, false}) {
      visit.End(isWon);
      visit.PlayOn(isWon);
    }
    visit.Leave();
  });
}
BENCHMARK(TenVisitsToEachArcadeGame)->DenseRange(0, 3)->Unit(benchmark::kMillisecond)->Iterations(10);

// From the popup of a season in the older town, and back there. All are lost, or the season would soon be won.
void FiftyGamesForASeason(benchmark::State& state) {
  journeys::Player player("gamer", {.IsRegionMap = true});
  // The game's help has been seen.
  The<Preferences>().Set("MunchetGameOnboardings", 1);
  player.Servers().Change({{"Energy", {{"Amount", 1000}}}});
  WaitForTheRegionMap(player);
  MeasureTrips(state, player, [&] {
    PlayForASeason(player, "munchet", "munchet_2891");
    player.Wait(1s);
    minigames::frame::Visit::Current()->Channels().Finish->Execute(false);
    player.Tap("FailScreen/Exit");
    WaitForState(player, "seasonal_idle");
    player.Tap("Season/Close");
    player.Wait(4s);
    player.Draw();
  });
}
BENCHMARK(FiftyGamesForASeason)->Unit(benchmark::kMillisecond)->Iterations(50);

// With a level that is won, one that is lost and one that is left.
void TenVisitsToAnArcadeGame(benchmark::State& state) {
  journeys::Player player("gamer");
  player.Servers().Change({{"Energy", {{"Amount", 1000}}}});
  MeasureTrips(state, player, [&] {
    EnterThePracticeGame(player);
    player.Tap("Practice/Win");
    player.Tap("WinScreen/Continue");
    player.WaitUntilGone("WinScreen/Exit");
    player.Tap("Practice/Lose");
    player.Tap("FailScreen/Continue");
    player.WaitUntilGone("FailScreen/Exit");
    player.Draw();
    player.Tap("Practice/Leave");
    player.WaitFor("Hud/Player");
    player.Wait(4s);
    player.Draw();
  });
}
BENCHMARK(TenVisitsToAnArcadeGame)->Unit(benchmark::kMillisecond)->Iterations(10);

}  // namespace
