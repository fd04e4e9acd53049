/*
 * Runs the real block from its asset in a small scene and drives it by taps and drags. `Show`
 * builds levels in a given state, and the tests then compare which cell is in the middle of the
 * track and of the reward row. Track cells count spacers and reward pages don't, so level n is
 * cell 2 * (n - 1) there and page n - 1 here.
 */
#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/ListScroller.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/core/ext/TransformExtensions.h"
#include "game/core/scroll/CellPlaces.h"
#include "game/legacy/levels/LevelsBlock.h"

namespace legacy {

namespace {

using testing::ElementsAre;
using enum api::RewardStatus;

struct LevelsTest : testing::Test {
  LevelsTest() {
    auto canvas = New<SceneObject>("Canvas", New<RectTransform>());
    canvas->AddComponent<Canvas>();
    The<World>().ActiveScene().Add(canvas);
    Block = Instantiate(The<Assets>().Load<LevelsBlock>("legacy/levels/Levels"), &canvas->GetTransform());
    Block->GetRect().SetSize({335, 400});
    Block->Init({.OnClaimReward = [this](int level) { Claimed.push_back(level); },
                 .OnAllRewardsClaimed = [this](const std::string& category) { Done.push_back(category); }});
    Track = ListOf("Track");
    Rewards = ListOf("Rewards");
    Game.Frame();
  }

  Ref<ListScroller> ListOf(std::string_view name) {
    return FindChildInHierarchy(Block->GetTransform(), name)->Owner().GetComponent<ListScroller>();
  }
  // The first `done` levels are reached, and the first `claimed` of them have no reward left.
  void Show(int count, int done, int claimed) {
    std::vector<api::ProgressData> levels;
    // With `Show(6, 4, 2)`, levels 1 and 2 are claimed, 3 and 4 can be claimed, 5 is under way and
    // 6 is blocked.
    for (int i = 1; i <= count; ++i) {
      auto status = i <= claimed ? Claimed_ : i <= done ? Available : Blocked;
      levels.push_back({.Level = i, .Progress = i <= done ? 1.0f : 0.0f, .Blocked = i > done + 1});
      levels.back().CommonRewards = {.Status = status, .Resources = i};
      levels.back().GlintraRewards = {.Status = status, .Resources = i};
    }
    // Has to come first, because `SetData` reads it to decide whether all is claimed.
    Block->SetGlintra(true);
    Block->SetData(levels, "GLINTRA");
    Game.Run(0.5f);
  }
  // The cell in the middle of a row.
  static int At(const Ref<ListScroller>& list) { return list->IndexAt(FocusOf(*list)); }
  // Takes a cell index, not a level, and gives the jump a second to end.
  void TapLevel(int index) {
    auto& face = RectOf(FindChildInHierarchy(Track->CellViewAt(index)->GetTransform(), "Face")->Owner());
    Game.Tap(Vec2(face.ToWorld(Vec3(face.GetRect().Center(), 0))));
    Game.Run(1);
  }

  // The vector `Claimed` below hides the enum's value of that name inside this struct.
  static constexpr auto Claimed_ = api::RewardStatus::Claimed;
  TestGame Game;
  Ref<LevelsBlock> Block;
  Ref<ListScroller> Track, Rewards;
  std::vector<int> Claimed;
  std::vector<std::string> Done;
};

}  // namespace

TEST_F(LevelsTest, ATapBringsALevelToTheMiddleAndAnotherOneClaimsIt) {
  Show(6, 4, 2);
  EXPECT_EQ(At(Track), 4);
  // Cell 6 is level 4. It can be claimed, but is still too far from the middle for the first tap
  // to do so.
  TapLevel(6);
  EXPECT_EQ(At(Track), 6);
  EXPECT_EQ(At(Rewards), 3) << "the rewards go along";
  EXPECT_THAT(Claimed, ElementsAre());
  TapLevel(6);
  EXPECT_THAT(Claimed, ElementsAre(4));
}

TEST_F(LevelsTest, WhoeverComesBackFindsTheSameReward) {
  Show(6, 4, 2);
  // The track is already at its cell, but the reward row has been reloaded and must be aligned
  // again.
  Show(6, 4, 2);
  EXPECT_EQ(At(Track), 4);
  EXPECT_EQ(At(Rewards), 2);
}

TEST_F(LevelsTest, TheRowThatIsTouchedLeadsTheOthers) {
  Show(6, 4, 2);
  Vec2 middle(RectOf(*Rewards).ToWorld({0, 0, 0}));
  Game.Press(middle);
  // Twelve steps of 20 drag the row by 240, more than half of the block's width of 335.
  for (int i = 1; i <= 12; ++i) Game.Move(middle - Vec2(float(i) * 20, 0));
  Game.Run(0.5f);
  Game.Release();
  Game.Run(1);
  EXPECT_EQ(At(Rewards), 3);
  EXPECT_EQ(At(Track), 6);
}

TEST_F(LevelsTest, TheTrackEndsWhenAllIsClaimed) {
  Show(3, 3, 2);
  EXPECT_EQ(Track->NumberOfCells(), 5);
  // The block still has the old data here, in which level 3 is the only one with a reward.
  Block->RewardClaimed(3);
  EXPECT_THAT(Done, ElementsAre("GLINTRA"));
  Show(3, 3, 3);
  EXPECT_EQ(Track->NumberOfCells(), 7);
  // After a claim the track waits half a second on the claimed level and then takes another half
  // to reach the end.
  Game.Run(3);
  EXPECT_EQ(At(Track), 6);
  // At the end the panel is a whole width of 335 to the left; -300 leaves some room for rounding.
  EXPECT_LT(RectOf(FindChildInHierarchy(Block->GetTransform(), "Sliding")->Owner()).AnchoredPosition().x, -300);
}

}  // namespace legacy
