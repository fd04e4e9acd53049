/*
 * Plays whole towers with the hand that the fixture provides, then compares the blocks, sounds,
 * score and results with what the rules ask for. A drop is given as a distance from the middle of
 * the tower's top, so a test can choose between a perfect landing, a cut and a miss. Results gains
 * an entry whenever a tower is finished, which is why its size also shows that play still goes on.
 * Tests that play a second tower have to execute Restart first.
 */
#include "engine/assets/Assets.h"
#include "engine/canvas/Canvases.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localize.h"
#include "game/minigames/frame/levels/Scores.h"
#include "game/minigames/frame/widgets/HintWidget.h"
#include "game/minigames/frame/widgets/elements/ScoreView.h"
#include "game/minigames/stack/bot/StackBot.h"
#include "game/minigames/stack/effects/PerfectSplashVfxView.h"
#include "game/minigames/stack/effects/TownBelow.h"
#include "game/minigames/stack/screens/StackWidgets.h"
#include "game/minigames/stack/test/StackFixture.h"

namespace minigames::stack {

struct StackGame : StackFixture {
  int Score() const { return std::stoi(The<World>().FindAll<frame::ScoreView>().at(0)->CountText->ShownText()); }
  static std::string Sign() { return The<World>().Find<frame::HintWidgetView>()->Words->GetText(); }
  // Lands twelve normal blocks dead centre, so none of them is cut. BuildUntil lets bonus and
  // stinky blocks pass, as a dropped stinky one would end the tower.
  void ReachTheGoal() {
    Start();
    for (int i = 0; i < 12; ++i) {
      BuildUntil(BlockType::Normal);
      DropAt(0);
    }
  }
};

TEST_F(StackGame, CutsOffWhatOverhangsAndForgivesALittle) {
  Start();
  // A block's position is the middle of its underside, so one that lies at minus its height has
  // its upper face at 0.
  EXPECT_FLOAT_EQ(Top()->Position().y, -Top()->Height) << "The touch that begins the game drops nothing";
  // Along z, x, z and x.
  constexpr std::pair<float, Vec2> Drops[] = {
      {0.049f, {1, 1}}, {0.2f, {0.8f, 1}}, {-0.1f, {0.8f, 0.9f}}, {-0.04f, {0.8f, 0.9f}}};
  // The first drop is 0.049 off and keeps the full size, while 0.2 along x leaves 1 - 0.2 = 0.8
  // and -0.1 along z leaves 0.9. The last, 0.04 off, is forgiven again. Each distance counts from
  // the top as it lies after the cut before it.
  for (auto [distance, size] : Drops) {
    DropAt(distance);
    EXPECT_LT(glm::distance(Top()->GetRect().Size, size), 0.01f) << distance;
  }
  EXPECT_EQ(Results.size(), 0);
}

TEST_F(StackGame, EndsASecondAfterAMissAndBeginsANewTower) {
  Start();
  DropAt(0);
  // Blocks are one unit wide here, so at 1.1 nothing of this one lies above the tower.
  DropAt(1.1f);
  EXPECT_EQ(Score(), 2) << "The points stay";
  EXPECT_TRUE(The<Sounds>().IsPlaying("event:/MiniGames/Stack/Lose"));
  // The two runs stand on either side of the second: nothing is reported after 0.9, and the result
  // is there after 1.1.
  Game.Run(0.9f);
  EXPECT_EQ(Results.size(), 0);
  Game.Run(0.2f);
  EXPECT_THAT(Results, testing::ElementsAre(false));
  Tap();
  Visit.Actions->Restart->Execute();
  Game.Frame();
  EXPECT_FLOAT_EQ(Block()->Position().y, -Block()->Height);
}

TEST_F(StackGame, AStinkyBlockMustBeLetGo) {
  Start();
  BuildUntil(BlockType::Stinky);
  EXPECT_EQ(Sign(), Localize("{@mg_stack_sign_stinky}").ToString());
  // Four seconds are enough for the stinky block to leave and a normal one to follow. That one
  // comes at the same height, since nothing has landed in between.
  float height = Block()->Position().y;
  Game.Run(4);
  EXPECT_EQ(Block()->Type, BlockType::Normal);
  EXPECT_FLOAT_EQ(Block()->Position().y, height);
  BuildUntil(BlockType::Stinky);
  // Even a perfect landing ends the tower if the block is stinky.
  DropAt(0);
  Game.Run(1.1f);
  EXPECT_EQ(Results.size(), 1);
}

TEST_F(StackGame, StandsStillBehindTheHelp) {
  Start();
  Game.Run(0.5f);
  auto block = Block();
  Vec3 place = block->Position();
  Visit.Actions->Help->Execute();
  Game.Run(1);
  // A touch while the help is open must not drop the block. Afterwards the very same block has to
  // travel on, not a new one.
  Tap();
  EXPECT_EQ(block->Position(), place);
  Visit.Actions->CloseHelp->Execute();
  Game.Run(0.5f);
  EXPECT_EQ(Block(), block);
  EXPECT_NE(block->Position(), place);
}

TEST_F(StackGame, PassingTheGoalWinsAlsoForWhoThenMisses) {
  ReachTheGoal();
  EXPECT_GE(Score(), 20);
  EXPECT_EQ(Results.size(), 0) << "Play goes on";
  EXPECT_TRUE(The<World>().Find<ScoreWidgetView>()->Mark->IsActive());
  // The miss has to be that of a normal block, because dropping a stinky one would end the tower
  // for another reason.
  BuildUntil(BlockType::Normal);
  DropAt(1.2f);
  EXPECT_FALSE(The<Sounds>().IsPlaying("event:/MiniGames/Stack/Lose"));
  Game.Run(1.1f);
  EXPECT_THAT(Results, testing::ElementsAre(true));
  EXPECT_EQ(frame::MiniGameScoreData::Last.Get(), Score());
}

TEST_F(StackGame, WhoHasWonMayTakeTheWinAndGo) {
  ReachTheGoal();
  Game.Run(0.5f);
  Game.Tap({339, 776});
  // The result is there right after the touch, without a miss and without the second that follows
  // one.
  EXPECT_THAT(Results, testing::ElementsAre(true));
  Visit.Actions->Restart->Execute();
  Start();
  Game.Run(0.5f);
  EXPECT_EQ(The<World>().Find<frame::HintWidgetView>()->Plate->LocalScale().x, 0) << "The next tower isn't won yet";
}

TEST_F(StackGame, LastsSomeFortySecondsForAHandThatIsOffByAThirtiethOfASecond) {
  std::vector<float> seconds;
  int won = 0;
  // Fixed seeds give the hand the same errors in each run. Seven towers are an odd number, so
  // seconds[3] is the median once they are sorted, and a single very short or long tower doesn't
  // upset the test.
  for (uint32_t seed = 1; seed <= 7; ++seed) {
    auto tower = StackBot(*this, seed, 0.035f).Play();
    seconds.push_back(tower.Seconds);
    won += tower.IsWon;
    Visit.Actions->Restart->Execute();
    Game.Run(0.5f);
  }
  std::ranges::sort(seconds);
  EXPECT_THAT(seconds[3], testing::AllOf(testing::Gt(20), testing::Lt(70)));
  EXPECT_GE(won, 5);
}

TEST_F(StackGame, TheTownFillsATurnedScreenAlsoInAPictureThatIsTakenAtOnce) {
  Open();
  The<Screen>().SetSize({812, 375});
  // As the picture behind the help, which is taken anew before the next frame.
  The<Canvases>().Update();
  // No frame has run since the screen was turned, so the width must already be right from the
  // update of the canvases alone.
  auto& town = *The<World>().Find<TownBelow>();
  EXPECT_GE(RectOf(*town.Image).Size().x, RectOf(*town.GetTransform().Parent()).Size().x);
}

TEST(TownBelow, NeedsAScreenToFill) {
  TestGame game;
  game.ExpectError("The town below needs a screen to fill");
  Instantiate(The<Assets>().Load<TownBelow>("minigames/stack/effects/Town"));
  game.Run(0.1f);
}

TEST_F(StackGame, LeavesNothingBehind) {
  Start();
  // The first drop cuts off a piece that falls, and the second is a match that sets off a splash.
  // Both must be gone after the game is disposed of.
  DropAt(0.3f);
  DropAt(0);
  std::exchange(Stack, nullptr)->Dispose();
  Game.Run(0.5f);
  EXPECT_THAT(The<World>().FindAll<BlockView>(), testing::IsEmpty());
  EXPECT_THAT(The<World>().FindAll<PerfectSplashVfxView>(), testing::IsEmpty());
}

}  // namespace minigames::stack
