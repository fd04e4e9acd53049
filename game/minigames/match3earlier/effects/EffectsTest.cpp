/*
 * Plays small boards and checks which effects can be seen: the places that frames mark, whether a
 * bonus stays active once it has gone off, and that the effect pool's count is back at zero after
 * two bonuses were swiped together. Each case builds a board of its own.
 */
#include <gmock/gmock.h>

#include "engine/scene/World.h"
#include "game/minigames/match3earlier/test/TestBoard.h"

namespace minigames::match3earlier {

namespace {

using testing::ElementsAre;
using testing::UnorderedElementsAre;

// Where frames tell that something will be hit.
std::vector<Vec3> MarkedPlaces() {
  std::vector<Vec3> places;
  for (auto& frame : The<World>().FindAll<match3::SelectorView>()) {
    if (frame->IsRunning()) places.push_back(frame->GetTransform().Position());
  }
  return places;
}

TEST(EarlierMatch3Effects, FramesFallWithWhatARainbowBallWillTake) {
  TestBoard board({"b _ _ _ ", "e b c @", ". * * *"});
  board.Game.Run(0.02f);
  board.Tap({3, 1});
  board.Tap({3, 1});
  board.Game.Run(0.25f);
  // A frame lasts for the 0.3 seconds of ArrowFlight, so the check comes before that time is up.
  // One piece may still be falling, hence its own transform is asked and not its cell.
  EXPECT_THAT(MarkedPlaces(), UnorderedElementsAre(board.At(0, 1)->GetTransform().Position(), Vec3(1, 1, 0)));
  board.Settle();
  EXPECT_THAT(MarkedPlaces(), ElementsAre());
}

TEST(EarlierMatch3Effects, ABonusThatIsHeldCanStillBeSeenWhenItHasGoneOff) {
  for (bool isHeld : {false, true}) {
    TestBoard board({isHeld ? "*T2 b c" : "* b c"});
    auto bomb = board.At(0, 0);
    board.Parts().Channels->UseBonus->ExecuteEach(bomb, 0.1f, nullptr);
    board.Game.Run(0.15f);
    EXPECT_EQ(bomb->Body->Owner().IsActive(), isHeld);
  }
}

TEST(EarlierMatch3Effects, NothingIsLeftOfAnyPairOfBonuses) {
  for (std::string_view pair : {"- |", "- *", "* *", "> >", "> *", "@ b", "@ *", "@ >", "@ @"}) {
    // The pair fills columns 1 and 2 of the top row, which are the cells that the swipe joins.
    TestBoard board({fmt::format("b {} c", pair), "e b c b", "b c b c"});
    board.Game.Run(0.3f);
    board.Swipe({1, 2}, {2, 2});
    board.Game.Run(7);
    EXPECT_EQ(board.Parts().Effects->Count(), 0) << pair;
  }
}

}  // namespace
}  // namespace minigames::match3earlier
