/*
 * Checks that a reward reaches its counter even if its picture is destroyed right after the flight
 * has begun, that the copy is gone afterwards, and that a null picture ends the task without a
 * flight.
 */
#include "game/minigames/merge/ui/RewardObtainUiView.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/Await.h"
#include "game/minigames/merge/config/SceneConfig.h"
#include "game/minigames/merge/test/TestContent.h"

namespace minigames::merge {

TEST(MergeRewards, FlyToTheirCounterAlsoWhenTheCardTheyWereOnIsGone) {
  TestGame game;
  auto stage = Instantiate(The<Assets>().Load<SceneConfig>("minigames/merge/Stage"));
  auto view = stage->RewardObtainUiView;
  auto card = game.Blank<Image>();
  // Under the same parent as the view, the card shares its canvas and scale.
  card->GetTransform().SetParent(view->GetTransform().Parent());
  Ref<RectTransform> picture = &RectOf(*card);
  game.Frame();

  auto flight = view->Obtain(picture, TestMetas()->FindItem("Coins"));
  card->Owner().Destroy();
  game.Run(0.1f);
  // The card is gone by now, so the only child is the flying copy.
  ASSERT_EQ(view->GetTransform().ChildCount(), 1);
  Vec3 start = view->GetTransform().Child(0).Position();
  game.Run(0.2f);
  Vec3 target = view->Coins->Position();
  EXPECT_LT(glm::distance(view->GetTransform().Child(0).Position(), target), glm::distance(start, target));
  Await(game, flight);
  // The destroyed copy may stay a child until the next frame.
  game.Frame();
  EXPECT_EQ(view->GetTransform().ChildCount(), 0);

  Await(game, view->Obtain(nullptr, TestMetas()->FindItem("Coins")));
}

}  // namespace minigames::merge
