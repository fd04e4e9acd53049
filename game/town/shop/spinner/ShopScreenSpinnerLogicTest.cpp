/*
 * Runs the logic on the spinner asset with two properties set by hand, through a wait that ends at
 * once and one that lasts.
 */
#include "game/town/shop/spinner/ShopScreenSpinnerLogic.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Graphic.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"

namespace town::shop {

TEST(ShopSpinner, IsThereWhileAVisibleScreenWaitsAndNeverFlashes) {
  TestGame game;
  auto spinner =
      Instantiate(The<Assets>().Load<SceneObject>("town/ui/LoadingSpinner")->GetComponent<LoadingSpinner>(), nullptr);
  auto isVisible = New<Property<bool>>(false);
  auto fetches = New<Property<int>>(1);
  AddTo(game, New<ShopScreenSpinnerLogic>({isVisible, fetches, spinner}));
  EXPECT_FALSE(spinner->Owner().IsActive());

  isVisible->Set(true);
  fetches->Set(0);
  // The spinner was told to show and to hide within the same frame, so nothing of it may be seen
  // yet.
  game.Frame();
  EXPECT_EQ(spinner->Owner().GetComponent<Graphic>()->Alpha(), 0);
  fetches->Set(1);
  game.Run(1);
  EXPECT_TRUE(spinner->Owner().IsActive());

  fetches->Set(0);
  game.Run(1);
  EXPECT_FALSE(spinner->Owner().IsActive());
}

}  // namespace town::shop
