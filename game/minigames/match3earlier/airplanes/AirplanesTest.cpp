/*
 * Launches airplanes on small boards through the same channel as the game and checks the cells
 * that AirplaneLanded reports. Airfield gathers these in Landings while Fly steps the game by
 * frames of 0.05 seconds. The last row of a board is y = 0.
 */
#include <gmock/gmock.h>

#include "game/minigames/match3earlier/test/TestBoard.h"

namespace minigames::match3earlier {

namespace {

using match3::TaskType;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

// A board that writes down where airplanes come down.
struct Airfield : TestBoard {
  Airfield(std::vector<std::string> rows, TaskType goal) : TestBoard(std::move(rows), {.Goals = {{goal, 3}}}) {
    AddTo(Game, Parts().Channels->AirplaneLanded->Subscribe(
                    [this](IntVec2 cell, PieceType, bool) { Landings.push_back(cell); }));
  }

  void Launch(IntVec2 from) { Parts().Channels->LaunchAirplane->Execute(from, PieceType::Airplane_11, false); }
  void Fly(float seconds) {
    for (float time = 0; time < seconds; time += 0.05f) Game.Frame(0.05f);
  }

  std::vector<IntVec2> Landings;
};

// From launch to landing it takes 0.6 + 2 seconds, so 2.7 are enough for the one airplane of each
// case. In the last case the C at (2, 2) is blocked by the b below it, and that b is the target.
TEST(EarlierMatch3Airplanes, FlyToWhatTheGoalsAskFor) {
  struct Case {
    std::vector<std::string> Rows;
    TaskType Goal;
    IntVec2 Target;
  };
  // A board without a move would be mixed.
  const Case cases[] = {
      {{"b e c b *"}, TaskType::Candy, {2, 0}},
      {{"b eT1 cT1 b e"}, TaskType::Candy, {2, 0}},
      {{"b eT1 s b e"}, TaskType::Candy, {1, 0}},
      {{"b e cU1 b *"}, TaskType::Stucco, {2, 0}},
      {{"b e c bI e"}, TaskType::Infection, {3, 0}},
      {{"b e * b e"}, TaskType::Bomb, {2, 0}},
      {{"bK *K e sK bK"}, TaskType::Carpet, {2, 0}},
      // To what lies in a block's way.
      {{"_ _ C _ _", "_ _ b _ _", "s e c b *"}, TaskType::Canister_block, {2, 1}},
  };
  for (auto& [rows, goal, target] : cases) {
    Airfield field(rows, goal);
    field.Launch({0, 0});
    field.Fly(2.7f);
    EXPECT_THAT(field.Landings, ElementsAre(target)) << testing::PrintToString(rows);
    EXPECT_EQ(field.Parts().Channels->AirplanesInFlight->Value(), 0);
  }
}

// Both start from one cell, yet must land on different c pieces. The b at (0, 1) goes after a
// second, in mid-flight, so the c above it falls from (0, 2) and is hit at (0, 1).
TEST(EarlierMatch3Airplanes, ShareTheTargetsAndFollowThemAsTheyFall) {
  Airfield field({"c _ c", "b _ e", "_ * _"}, TaskType::Candy);
  field.Launch({1, 0});
  field.Launch({1, 0});
  field.Fly(1);
  field.Clear({{0, 1}});
  field.Fly(1.8f);
  EXPECT_THAT(field.Landings, UnorderedElementsAre(IntVec2(0, 1), IntVec2(2, 2)));
  field.Settle();
  EXPECT_THAT(field.Rows(), ElementsAre(". _ .", ". _ e", "_ * _"));
}

}  // namespace
}  // namespace minigames::match3earlier
