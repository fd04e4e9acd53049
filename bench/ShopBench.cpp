#include "bench/Allocations.h"
#include "bench/OwnTime.h"
#include "engine/assets/AssetLoader.h"
#include "engine/canvas/ListScroller.h"
#include "engine/draw/Stage.h"
#include "engine/scene/World.h"
#include "engine/test/Allocations.h"
#include "journeys/player/Player.h"

namespace {

using namespace std::chrono_literals;
using journeys::Player;

// The backend has a process of its own, so that its time and its memory don't count.
const Player::Setup Apart{.Over = journeys::Wire::Sockets};

Vec2 PointOf(Player& player, const journeys::Target& target) {
  player.WaitFor(target);
  for (auto& object : target.FindAll()) {
    if (auto point = journeys::ReachFor(*object).Point) return *point;
  }
  throw journeys::Stuck("Nobody could tap " + target.Describe());
}

// Our own time in the longest frame from a tap until its screen has come and is filled. All of them are drawn.
double LongestFrameAfterTap(Player& player, const journeys::Target& target) {
  constexpr int Frames = 120;
  Vec2 point = PointOf(player, target);
  auto& game = player.Game();
  The<Stage>().DrawsFrames = true;
  double longest = LongestOwnFrame(Frames, [&](int frame) {
    frame == 0 ? game.Press(point) : frame == 1 ? game.Release() : game.Frame();
  });
  The<Stage>().DrawsFrames = false;
  return longest;
}

void Arrive(Player& player) {
  player.WaitFor("Hud/Shop");
  player.Wait(2s);
  player.Draw();
  // As the real program has it.
  The<AssetLoader>().TimePerFrame = 0.5 / 60;
}

// Each screen for the first time since the game has started.
void OpenTheShop(benchmark::State& state, bool hasDownloaded) {
  Player player("settler", Apart);
  if (hasDownloaded) {
    player.Tap("Hud/Shop");
    player.Wait(2s);
    player.Restart();
  }
  Arrive(player);
  for (auto _ : state) {
    state.counters["dashboard_ms"] = LongestFrameAfterTap(player, "Hud/Shop");
    state.counters["category_ms"] = LongestFrameAfterTap(player, journeys::Text("Town").In("ShopDashboard"));
    state.counters["carousel_ms"] = LongestFrameAfterTap(player, "ShopCategory/Card1");
  }
}
BENCHMARK_CAPTURE(OpenTheShop, WithItsPictures, true)->Unit(benchmark::kMillisecond)->Iterations(1);
BENCHMARK_CAPTURE(OpenTheShop, OnANewDevice, false)->Unit(benchmark::kMillisecond)->Iterations(1);

// Frames in which a list that has been seen flies from end to end.
void ScrollAndMeasure(benchmark::State& state, Player& player, const std::string& screen) {
  constexpr float Stride = 40;
  Ref<ListScroller> list;
  for (auto& other : The<World>().FindAll<ListScroller>()) {
    if (journeys::PathOf(other->Owner()).find(screen) != std::string::npos) list = other;
  }
  float way = 0, end = list->ScrollSize();
  double longest = 0;
  auto frame = [&] {
    double start = OwnMilliseconds();
    way = std::fmod(way + Stride, 2 * end);
    list->SetScrollPosition(end - std::abs(end - way));
    player.Game().Frame();
    longest = std::max(longest, OwnMilliseconds() - start);
  };

  The<Stage>().DrawsFrames = true;
  // What came into sight while nothing was drawn.
  player.Game().Frame();
  for (float gone = 0; gone < 6 * end; gone += Stride) frame();
  state.counters["longest_at_first_ms"] = std::exchange(longest, 0);
  // What the host is told of what the player sees does take memory; frames without such a report should not.
  int asking = 0, reporting = 0;
  for (auto _ : state) {
    auto told = std::filesystem::file_size(player.Messages().File());
    int64_t before = AllocationCount();
    frame();
    bool hasAsked = AllocationCount() > before;
    if (hasAsked) ++(std::filesystem::file_size(player.Messages().File()) > told ? reporting : asking);
  }
  state.counters["frames_that_report"] = reporting;
  state.counters["others_that_ask"] = asking;
  state.counters["longest_ms"] = longest;
  The<Stage>().DrawsFrames = false;
}

// None is longer, and it has both rows of filters.
void OpenCategory(Player& player) {
  Arrive(player);
  player.Host().SendDeepLink("solvarn://game/shopCategory/profit");
  player.WaitFor("ShopCategory/Card1");
  player.Wait(2s);
}

void ScrollACategory(benchmark::State& state) {
  Player player("settler", Apart);
  OpenCategory(player);
  ScrollAndMeasure(state, player, "ShopCategory");
}
BENCHMARK(ScrollACategory)->Unit(benchmark::kMillisecond)->Iterations(240);

void SwipeTheCarousel(benchmark::State& state) {
  Player player("settler", Apart);
  OpenCategory(player);
  player.Tap("ShopCategory/Card1");
  player.Wait(2s);
  ScrollAndMeasure(state, player, "ShopCards");
}
BENCHMARK(SwipeTheCarousel)->Unit(benchmark::kMillisecond)->Iterations(240);

}  // namespace
