#include "game/town/map/completion/DistrictCompletionsLogic.h"

#include <gmock/gmock.h>

#include "engine/data/Records.h"
#include "engine/streams/Command.h"
#include "engine/test/Await.h"
#include "engine/test/TestGame.h"
#include "game/network/test/ScriptedBackend.h"

namespace town::map {

TEST(DistrictCompletions, ARefreshBringsTheTagsOfANewDistrictAndAFailedOneLosesNothing) {
  TestGame game;
  auto backend = New<network::ScriptedBackend>();
  auto refresh = AddTo(game, New<Command<>>());
  DistrictConstructionCompletion centre{.DistrictMapItemId = 1}, bought{.DistrictMapItemId = 2, .Tags = {"park"}};
  auto completions = AddTo(game, New<DistrictCompletionsLogic>({backend->Client(), {centre}, refresh}))->Completions();

  refresh->Execute();
  game.Run(0.1f);
  EXPECT_EQ(completions->Count(), 1);

  backend->Answer("construction-completions", ToJsonText(std::vector{centre, bought}));
  refresh->Execute();
  game.Run(0.1f);
  ASSERT_TRUE(completions->Contains(2));
  EXPECT_THAT(completions->At(2).Tags, testing::ElementsAre("park"));
}

TEST(DistrictCompletions, WhoWaitsForARefreshGetsItsEventsThoughAListenerFails) {
  TestGame game;
  auto backend = New<network::ScriptedBackend>();
  auto logic = AddTo(game, New<DistrictCompletionsLogic>({backend->Client(), {}, AddTo(game, New<Command<>>())}));
  AddTo(game, logic->Completions()->Added().Subscribe([] { throw Failure("No gauge"); }));
  backend->Answer("construction-completions", ToJsonText(std::vector<DistrictConstructionCompletion>{{7}}));

  auto events = Await(game, logic->RefreshIndicators());
  ASSERT_EQ(events.size(), 1u);
  EXPECT_EQ(events[0].DistrictId, 7);
}

}  // namespace town::map
