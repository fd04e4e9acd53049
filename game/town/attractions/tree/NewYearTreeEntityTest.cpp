/*
 * Plays the seasonal tree through taps, with the fixture in the backend's place. Each test sets
 * the toggle, Config and PinataTime first and then calls PutUp, because the entity reads them as
 * it starts. The counts of taps rest on the Config below, with which three counted taps bring an
 * answer.
 */
#include "game/town/attractions/tree/NewYearTreeEntity.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/scene/World.h"
#include "game/config/features/FeatureNames.h"
#include "game/town/attractions/test/AttractionFixture.h"
#include "game/town/attractions/tree/NewYearTreeView.h"

namespace town::attractions {
namespace {

class SeasonalTree : public AttractionFixture {
 protected:
  SeasonalTree() { Toggle(config::FeatureNames::NewYearTree, true); }

  Ref<NewYearTreeEntity> PutUp() {
    auto tree = AddTo(Game, New<NewYearTreeEntity>({
                                [this] { return Task<std::optional<network::NewYearTreeConfig>>::Done(Config); },
                                Features,
                                SceneClick,
                                GetPinataReward,
                                GetPinata,
                                Loot,
                                The<Assets>().Load<SceneObject>("town/attractions/Tree"),
                            }));
    Game.Frame();
    return tree;
  }

  // The clicks follow one another without a frame between them; time runs only after the last.
  void Tap(int times) {
    while (times-- > 0) Click(The<World>().Find<NewYearTreeView>());
    Game.Run(0.3f);
  }

  bool IsTalking() { return The<World>().FindNamed("Bubble")->GetComponent<CanvasGroup>()->Alpha > 0; }

  std::optional<network::NewYearTreeConfig> Config{{2, 3, 4, "tree", {"Hello"}}};
};

TEST_F(SeasonalTree, GivesWhatIsDueOnceAndTalksUntilTheNextTime) {
  auto tree = PutUp();
  Tap(2);
  EXPECT_TRUE(Claims.empty());
  // The first of these is the third in all and opens the claim. The other nine find the tree still
  // answering and are dropped, so the next count starts untouched.
  Tap(10);
  EXPECT_EQ(Claims.size(), 1u) << "taps during the claim don't count";
  GrantClaim({.Experience = 12});
  ASSERT_EQ(Flights.size(), 1u);
  EXPECT_EQ(Flights[0].Amount, 12);

  Tap(2);
  EXPECT_FALSE(IsTalking());
  // The third tap since the claim. The next present is an hour away, so the tree talks instead.
  Tap(1);
  EXPECT_TRUE(IsTalking());
  The<Calendar>().Jump(std::chrono::hours(1));
  // The present is due again, but the bubble is still up, so these three neither claim nor count.
  Tap(3);
  Game.Run(2);
  EXPECT_FALSE(IsTalking());
  EXPECT_EQ(Claims.size(), 1u) << "nor do those while it talks";

  Tap(3);
  ASSERT_EQ(Claims.size(), 2u);
  // Disposed with the second claim open: the reward that arrives afterwards must not fly.
  tree->Dispose();
  GrantClaim({.Experience = 12});
  EXPECT_EQ(Flights.size(), 1u);
  EXPECT_FALSE(The<World>().Find<NewYearTreeView>());
}

TEST_F(SeasonalTree, TalksWhenTheBackendFails) {
  auto tree = PutUp();
  Tap(3);
  Claims.at(0).Complete(std::nullopt);
  Game.Run(0.3f);
  EXPECT_TRUE(IsTalking());
  EXPECT_TRUE(Flights.empty());
  tree->Dispose();

  // Without a time from the backend the next present stays at DateTime::max(), so the second tree
  // talks without claiming.
  PinataTime.reset();
  PutUp();
  Tap(3);
  EXPECT_TRUE(IsTalking());
  EXPECT_EQ(Claims.size(), 1u) << "nothing is due that the backend hasn't told of";
}

TEST_F(SeasonalTree, OnlyShakesWithoutItsFileAndIsNotThereWithoutItsToggle) {
  Config.reset();
  auto tree = PutUp();
  Tap(10);
  EXPECT_FALSE(IsTalking());
  EXPECT_TRUE(Claims.empty());
  tree->Dispose();

  // The toggle is read when the tree is made, so it has to be off before PutUp.
  Toggle(config::FeatureNames::NewYearTree, false);
  PutUp();
  EXPECT_FALSE(The<World>().Find<NewYearTreeView>());
}

}  // namespace
}  // namespace town::attractions
