/*
 * Drives the solver and the behaviours together through `SolveLogic` and checks a log of starts
 * and ends. The scores live in a map that the qualifiers read at solve time, so a test can change
 * them between two calls to `Resolve`. `News` empties the log, so an expectation covers just what
 * came since the last look.
 */
#include "game/town/population/ai/SolveLogic.h"

#include <gmock/gmock.h>

#include "engine/test/TestGame.h"

namespace town::population {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct TellingBehavior final : BaseBehavior {
  TellingBehavior(std::string name, std::vector<std::string>* told) : Name(std::move(name)), Told(told) {}

  void OnStart() override {
    Told->push_back("start " + Name);
    StartChildBehavior(Chain);
  }
  void OnEnd() override { Told->push_back("end " + Name); }

  std::string Name;
  std::vector<std::string>* Told;
  Ref<BaseBehavior> Chain;
};

struct UtilityAi : testing::Test {
  Ref<TellingBehavior> Telling(std::string name) { return New<TellingBehavior>(name, &Told); }
  Decision Scored(const char* name, float max, Ref<BaseBehavior> behavior = {}) {
    // A name without an entry scores 0, since the map's `[]` adds it.
    return {name, behavior ? behavior : Telling(name), {{{0, max}, [=, this](ScoreRange) { return Scores[name]; }}}};
  }
  Ref<SolveLogic> Mind(std::vector<Decision> decisions) {
    Solver solver;
    for (auto& decision : decisions) solver.AddDecision(decision);
    return AddTo(Game, New<SolveLogic>(solver));
  }
  std::vector<std::string> News() { return std::exchange(Told, {}); }

  TestGame Game;
  std::vector<std::string> Told;
  std::map<std::string, float> Scores;
};

TEST_F(UtilityAi, TheHighestClampedScoreWinsTheFirstOfEqualsAndTheHopelessAreNotScored) {
  auto mind = Mind({{"nothing"}, Scored("a", 100), Scored("b", 100), Scored("c", 20)});
  mind->SendSolverEvents = true;
  std::string scored;
  AddTo(Game, mind->SolverEvents().Subscribe([&](auto& event) { scored += event.Decision; }));

  struct Case {
    float A, B, C;
    std::string_view Winner, Scored;
  };
  // In the third case c's 120 is clamped to 20, which only equals a's 20, so the earlier a wins; c
  // is still scored, as its maximum isn't below 20. In the last, a's -5 becomes 0 and b's 21
  // leads, so c with its maximum of 20 is passed over.
  for (auto [a, b, c, winner, expected] : {Case{0, 0, 0, "a", "abc"},
                                           {10, 10, 15, "c", "abc"},
                                           {20, 0, 120, "a", "abc"},
                                           {100, 120, 0, "a", "ab"},
                                           {-5, 21, 20, "b", "ab"}}) {
    Scores = {{"a", a}, {"b", b}, {"c", c}};
    scored.clear();
    mind->Resolve();
    EXPECT_EQ(mind->ActiveBehavior()->Value(), winner) << a << " " << b << " " << c;
    EXPECT_EQ(scored, expected);
  }
}

TEST_F(UtilityAi, ABehaviorRunsUntilAnotherWinsOrItCompletes) {
  auto mind = Mind({Scored("a", 10), Scored("b", 10)});
  mind->Resolve();
  mind->Resolve();
  EXPECT_THAT(News(), ElementsAre("start a"));

  Scores["b"] = 1;
  mind->Resolve();
  EXPECT_THAT(News(), ElementsAre("end a", "start b"));
  // b has no children, so this update completes it; nothing is active when the solver picks b
  // again, and so it starts afresh.
  mind->UpdateBehavior();
  EXPECT_THAT(News(), ElementsAre("end b", "start b"));

  mind->Dispose();
  mind->UpdateBehavior();
  EXPECT_THAT(News(), IsEmpty());
}

TEST_F(UtilityAi, ChildrenRunInTurnAndEndWithTheirParent) {
  auto parent = Telling("parent");
  parent->Chain = Telling("1");
  parent->Chain->Append(Telling("2"));
  parent->Chain->Append(Telling("3"));
  auto mind = Mind({Scored("parent", 10, parent), Scored("other", 10)});

  mind->Resolve();
  // Three updates finish the three children, and the fourth finds none left, so the parent
  // completes, wins again and starts its chain from the first.
  for (int i = 0; i < 4; ++i) mind->UpdateBehavior();
  EXPECT_THAT(News(), ElementsAre("start parent", "start 1", "end 1", "start 2", "end 2", "start 3", "end 3",
                                  "end parent", "start parent", "start 1"));

  mind->UpdateBehavior();
  Scores["other"] = 1;
  // 2 is running and 3 still waits; both are ended, though 3 never began this round.
  mind->Resolve();
  EXPECT_THAT(News(), ElementsAre("end 1", "start 2", "end 2", "end 3", "end parent", "start other"));
}

}  // namespace
}  // namespace town::population
