#include "engine/test/Await.h"
#include "game/minigames/stack/rules/StackEventGameLevelConfig.h"
#include "game/unused/tools/FakeEmulatorGameEventState.h"
#include "game/unused/tools/FakeEventStateBehaviour.h"

namespace tools {

TEST(FakeEventStates, ATowersSeasonHasTheChosenWeather) {
  using State = FakeEmulatorStackGameEventState;
  auto levelOf = [](State::WindSet wind, State::ExtraBlockSet blocks) {
    auto state = New<State>(wind, blocks);
    return CurrentLevel(*state)->GetConfig<minigames::stack::StackEventGameLevelConfig>()->Level;
  };
  auto calm = levelOf(State::WindSet::None, State::ExtraBlockSet::None);
  EXPECT_FALSE(calm.Wind);
  EXPECT_TRUE(calm.ExtraBlocks.empty());
  auto stormy = levelOf(State::WindSet::High, State::ExtraBlockSet::All);
  EXPECT_EQ(stormy.Wind->FirstTimeMax, 15);
  EXPECT_EQ(stormy.ExtraBlocks.size(), 2);
  EXPECT_THROW(New<FakeEmulatorGameEventState>("level")->AddScore(1), InvalidOperation);
}

TEST(FakeEventStates, ASeasonInASceneMovesOnByItself) {
  TestGame game;
  auto state = game.Blank<FakeEventStateBehaviour>();
  auto data = Json::parse(R"({"CurrentTargetId": 1, "Targets": [
      {"Id": 1, "ProgressTarget": 50, "Levels": [{"BusinessId": "a"}, {"BusinessId": "b"}]},
      {"Id": 2, "ProgressTarget": 80},
      {"Id": 3, "Status": 3}]})");
  ReadRecord(state.Get(), TypeOfField<FakeEventStateBehaviour>, data);
  auto progress = [&] { return CurrentTarget(*state)->ProgressCurrent(); };
  state->AddScore(1'000'000);
  EXPECT_EQ(progress(), 50);
  state->AddScore(-1000);
  EXPECT_EQ(progress(), 0);
  state->UpdateGameLevel(7);
  EXPECT_EQ(CurrentLevel(*state)->BusinessId, "b");

  Await(game, state->FinishTarget(1));
  EXPECT_EQ(state->CurrentTargetId(), 2);
  EXPECT_EQ(state->Targets().at(1)->ProgressCurrent(), 50);
  Await(game, state->FinishTarget(2));
  EXPECT_EQ(state->CurrentTargetId(), 2) << "The third can't be played yet";
  EXPECT_FALSE(state->TrySetNextTarget());
}

}  // namespace tools
