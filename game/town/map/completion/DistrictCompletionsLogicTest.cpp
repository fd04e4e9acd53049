/*
 * Checks that a failed refresh keeps what is there and is repeated, that the newer of two answers
 * stands whatever their order, and that a failing listener leaves the caller its events. One
 * backend is scripted by endpoint; the other holds each request open until the test completes it
 * by its index.
 */
#include "game/town/map/completion/DistrictCompletionsLogic.h"

#include <gmock/gmock.h>

#include "engine/data/Records.h"
#include "engine/streams/Command.h"
#include "engine/test/Await.h"
#include "engine/test/TestGame.h"
#include "game/network/test/ScriptedBackend.h"

namespace town::map {

namespace {

// Answers in the order in which the test does.
struct BusyBackend final : Object, network::IHttpClient {
  network::ResponseTask SendAsync(network::HttpCall) override { return Answers.emplace_back().GetTask(); }

  // Requests count from 0 in the order of sending. The answer has district 7 alone, so 50 of 100
  // reads as 0.5.
  void Answer(size_t request, int percent) {
    std::vector<DistrictConstructionCompletion> completions{{7, {percent, 100}}};
    Answers.at(request).Complete(HttpResponse{.Status = 200, .Body = ToJsonText(completions)});
  }

  std::deque<CompletionSource<std::optional<HttpResponse>>> Answers;
};

}  // namespace

TEST(DistrictCompletions, ARefreshBringsTheTagsOfANewDistrictAndAFailedOneLosesNothingAndIsMadeUpFor) {
  TestGame game;
  auto backend = New<network::ScriptedBackend>();
  auto refresh = AddTo(game, New<Command<>>());
  DistrictConstructionCompletion centre{.DistrictMapItemId = 1}, bought{.DistrictMapItemId = 2, .Tags = {"park"}};
  auto completions = AddTo(game, New<DistrictCompletionsLogic>({backend->Client(), {centre}, refresh}))->Completions();

  // No answer is scripted yet, so the count stays at the one initial district.
  refresh->Execute();
  game.Run(0.1f);
  EXPECT_EQ(completions->Count(), 1);

  // The refresh isn't executed again: the first one is still asking when this answer appears.
  backend->Answer("construction-completions", ToJsonText(std::vector{centre, bought}));
  game.Run(1);
  ASSERT_TRUE(completions->Contains(2));
  EXPECT_THAT(completions->At(2).Tags, testing::ElementsAre("park"));
}

TEST(DistrictCompletions, AnOlderAnswerDoesNotOverwriteANewerOne) {
  TestGame game;
  auto backend = New<BusyBackend>();
  auto logic = AddTo(
      game, New<DistrictCompletionsLogic>({New<network::JsonClient>(backend), {}, AddTo(game, New<Command<>>())}));
  auto older = logic->RefreshIndicators(), newer = logic->RefreshIndicators();
  backend->Answer(1, 50);
  Await(game, newer);
  // The late answer says 0.25, but the event made for its caller ends at 0.5, the value that the
  // newer one brought.
  backend->Answer(0, 25);
  EXPECT_FLOAT_EQ(Await(game, older).at(0).ProgressTo, 0.5f);
  EXPECT_FLOAT_EQ(logic->CompletionOf(7), 0.5f);
}

TEST(DistrictCompletions, WhoWaitsForARefreshGetsItsEventsThoughAListenerFails) {
  TestGame game;
  auto backend = New<network::ScriptedBackend>();
  auto logic = AddTo(game, New<DistrictCompletionsLogic>({backend->Client(), {}, AddTo(game, New<Command<>>())}));
  // Throws while Keep sets the district, by which time the events have been built.
  AddTo(game, logic->Completions()->Added().Subscribe([] { throw Failure("No gauge"); }));
  backend->Answer("construction-completions", ToJsonText(std::vector<DistrictConstructionCompletion>{{7}}));

  auto events = Await(game, logic->RefreshIndicators());
  ASSERT_EQ(events.size(), 1u);
  EXPECT_EQ(events[0].DistrictId, 7);
}

}  // namespace town::map
