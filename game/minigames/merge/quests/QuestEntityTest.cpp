/*
 * Plays the quest card against the real scene view, with QuestsPredictLogic advancing the
 * progress. Both hold the same Progress properties, because copies of QuestData share the
 * reference, so an event given to Predict reaches the card.
 */
#include "game/minigames/merge/quests/QuestEntity.h"

#include "engine/assets/Assets.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "game/minigames/merge/config/SceneConfig.h"
#include "game/minigames/merge/quests/QuestUiView.h"
#include "game/minigames/merge/quests/QuestsPredictLogic.h"

namespace minigames::merge {

namespace {

using testing::ElementsAre;

QuestData Quest(int64_t id, QuestPredictType type, int progress, int target) {
  return {.Type = type, .Id = id, .Target = target, .Progress = New<Property<int>>(progress)};
}

struct MergeQuests : testing::Test {
  void Show(std::vector<QuestData> quests) {
    Predict = AddTo(Game, New<QuestsPredictLogic>(quests));
    auto collect = [this](int64_t id) { Collected.push_back(id); };
    AddTo(Game, New<QuestEntity>({View, quests, IsMandatoryStep, collect}));
    Game.Run(1.5f);
  }

  TestGame Game;
  Ref<QuestUiView> View = Instantiate(The<Assets>().Load<SceneConfig>("minigames/merge/Stage"))->QuestUiView;
  Ref<Property<bool>> IsMandatoryStep = New<Property<bool>>(false);
  Ref<QuestsPredictLogic> Predict;
  std::vector<int64_t> Collected;
};

}  // namespace

TEST_F(MergeQuests, TheFirstOpenOneMovesOnWithTheGameAndLeadsToItsReward) {
  using enum QuestPredictType;
  // The first quest is already complete, so the card must take the second.
  Show({Quest(1, orders_completed, 3, 3), Quest(2, coins_collected, 900, 1000), Quest(3, merge_quantity, 0, 5)});
  EXPECT_EQ(View->Progress->GetText(), "900/1000");
  View->Button->Click();
  // Ten seconds show that the bubble doesn't close by itself.
  Game.Run(10);
  EXPECT_EQ(View->Bubble->GetTransform().LocalScale(), Vec3(1));
  View->Bubble->Click();
  Game.Run(0.5f);
  EXPECT_EQ(View->Bubble->GetTransform().LocalScale(), Vec3(0));

  // Neither event concerns coins, so the text must stay the same.
  Predict->ItemsCombined();
  Predict->OrderCompleted();
  EXPECT_EQ(View->Progress->GetText(), "900/1000");
  // 900 and 250 make 1150, which the card shows capped at its target.
  Predict->CoinsObtained(250);
  EXPECT_EQ(View->Progress->GetText(), "1000/1000");
  View->Button->Click();
  EXPECT_THAT(Collected, ElementsAre()) << "The bar is still filling";
  while (!View->WayToTown->Owner().IsActive()) Game.Frame();
  View->Button->Click();
  EXPECT_THAT(Collected, ElementsAre(2));
}

TEST_F(MergeQuests, ThereIsNoCardWithoutAnyOrDuringAMandatoryStep) {
  Show({});
  EXPECT_FALSE(View->Owner().IsActive());
  // Set before the second Show, so that the new entity starts within a mandatory step.
  IsMandatoryStep->Set(true);
  Show({Quest(1, QuestPredictType::merge_quantity, 0, 5)});
  EXPECT_FALSE(View->Owner().IsActive());
  IsMandatoryStep->Set(false);
  // Long enough for the 0.65 seconds of QuestShowDelay and the default 0.35 of growing.
  Game.Run(1.5f);
  EXPECT_TRUE(View->Owner().IsActive());
  EXPECT_EQ(View->GetTransform().LocalScale(), Vec3(1));
}

}  // namespace minigames::merge
