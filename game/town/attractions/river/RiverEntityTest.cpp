/*
 * Tests when the river floods, with a backend whose questions stay open until the test answers
 * them. Open starts a new entity, and Answer then completes the waiting questions one by one,
 * running the game a little after each. That makes it possible to flip the toggle or ask for
 * updates while a decision is still pending. RiverNeighbours also counts how often the loader is
 * shown and hidden.
 */
#include "game/town/attractions/river/RiverEntity.h"

#include "game/app/scenes/IScene.h"
#include "game/config/features/FeatureNames.h"
#include "game/network/json/JsonClient.h"
#include "game/town/attractions/test/AttractionFixture.h"

namespace town::attractions {

namespace {

// The null entry checks that an empty event is passed over and not read.
constexpr auto RiverRuns = R"({"events": [null, {"seasonalBusinessId": "river_feb2025"}]})";

std::string RiverProgress(int current) {
  return fmt::format(R"({{"currentLevelProgress": {{"progress": {{"counter": {{"current": {}, "target": 10}}}}}}}})",
                     current);
}

// Both the host's loader and a backend that answers when the test says so.
struct RiverNeighbours final : Object, app::ILoaderScreen, network::IHttpClient {
  Task<> ShowLoader() override {
    ++Shown;
    // Even a loader that fails to show has to be hidden again, as the counts below demand.
    if (IsHostSilent) throw OperationCancelled();
    co_return;
  }
  void HideLoader() override { ++Hidden; }
  network::ResponseTask SendAsync(network::HttpCall) override { return Questions.emplace_back().GetTask(); }

  bool IsHostSilent = false;
  int Shown = 0, Hidden = 0;
  std::deque<CompletionSource<std::optional<HttpResponse>>> Questions;
};

struct River : AttractionFixture {
  void Open() {
    // Each opening needs a fresh source, since the last one has been completed already.
    IsLoaded = {};
    // Starts as true, so that a dry river can only be the entity's own decision.
    IsWaterEnabled->Set(true);
    if (Entity) Entity->Dispose();
    Entity = AddTo(Game, New<RiverEntity>({Features, IsLoaded, UpdateRiver, New<network::JsonClient>(World),
                                           IsWaterEnabled, World}));
  }

  // In the order of the questions. An empty one is a failure.
  void Answer(const std::vector<std::string>& answers) {
    for (auto& answer : answers) {
      auto question = World->Questions.at(0);
      // Taken out before it is answered, because the answer may make the entity ask its next
      // question, which then joins the back.
      World->Questions.pop_front();
      question.Complete(answer.empty() ? std::nullopt : std::optional(HttpResponse{.Body = answer}));
      Game.Run(0.1f);
    }
  }

  Ref<RiverNeighbours> World = New<RiverNeighbours>();
  Ref<Command<>> UpdateRiver = New<Command<>>();
  Ref<Property<bool>> IsWaterEnabled = New<Property<bool>>(true);
  CompletionSource<> IsLoaded;
  Ref<RiverEntity> Entity;
};

}  // namespace

TEST_F(River, TheTownWaitsForTheFirstDecisionWhichNeedsNoLoader) {
  // In turn: a failed first request, only another event running, a failed second request, no
  // progress, 9 of 10 and 10 of 10. Only the last one floods the river.
  std::pair<std::vector<std::string>, bool> cases[] = {
      {{""}, false},
      {{R"({"events": [{"seasonalBusinessId": "spring"}]})"}, false},
      {{RiverRuns, ""}, false},
      {{RiverRuns, R"({"currentLevelProgress": {"progress": null}})"}, false},
      {{RiverRuns, RiverProgress(9)}, false},
      {{RiverRuns, RiverProgress(10)}, true},
  };
  for (auto& [answers, flows] : cases) {
    Open();
    EXPECT_FALSE(IsLoaded.GetTask().IsDone());
    Answer(answers);
    EXPECT_TRUE(IsLoaded.GetTask().IsDone());
    EXPECT_EQ(IsWaterEnabled->Value(), flows) << answers.back();
  }

  Toggle(config::FeatureNames::River, true);
  Open();
  UpdateRiver->Execute();
  // With the toggle on, neither the start nor the update asks the backend anything.
  EXPECT_TRUE(IsLoaded.GetTask().IsDone() && IsWaterEnabled->Value() && World->Questions.empty());
  EXPECT_EQ(World->Shown, 0);
}

TEST_F(River, TwoLinksFloodItOnceAndNoLoaderStays) {
  for (bool isHostSilent : {false, true}) {
    World->IsHostSilent = isHostSilent;
    World->Shown = World->Hidden = 0;
    Open();
    // At 9 of 10 the river starts dry, which leaves the updates below something to change.
    Answer({RiverRuns, RiverProgress(9)});
    UpdateRiver->Execute();
    UpdateRiver->Execute();
    // Both updates have asked for the running events before either gets an answer, so their second
    // questions line up behind and the answers come in pairs.
    Answer({RiverRuns, RiverRuns, RiverProgress(10), RiverProgress(10)});
    EXPECT_TRUE(IsWaterEnabled->Value());
    EXPECT_EQ(World->Shown, 1);
    EXPECT_EQ(World->Hidden, 1);
  }
}

TEST_F(River, WhatTheToggleHasFloodedNothingDriesAgain) {
  Open();
  Toggle(config::FeatureNames::River, true);
  Toggle(config::FeatureNames::River, false);
  // The first question was open all the while. Its failure arrives after the toggle went on and
  // off, and must not undo the flood.
  Answer({""});
  EXPECT_TRUE(IsLoaded.GetTask().IsDone() && IsWaterEnabled->Value());
  EXPECT_EQ(World->Hidden, 1);
}

}  // namespace town::attractions
