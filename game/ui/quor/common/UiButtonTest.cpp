/*
 * Taps the real button asset, loaded from "ui/Button", to see that its animation under the finger
 * neither loses clicks nor spoils its scale. The fixture puts one button on a canvas and counts
 * its clicks.
 */
#include "game/ui/quor/common/UiButton.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "engine/tweens/TransformTweens.h"

namespace ui::quor {

namespace {

struct ButtonTouches : testing::Test {
  ButtonTouches() {
    auto screen = New<SceneObject>("Screen", New<RectTransform>());
    screen->AddComponent<Canvas>();
    The<World>().ActiveScene().Add(screen);
    Button =
        Instantiate(The<Assets>().Load<SceneObject>("ui/Button")->GetComponent<UiButton>(), &screen->GetTransform());
    AddTo(Game, Button->Clicked().Subscribe([this] { ++Clicks; }));
    Game.Frame();
  }

  TestGame Game;
  Vec2 Middle{187.5, 406};
  Ref<UiButton> Button;
  int Clicks = 0;
};

}  // namespace

// PressSqueeze makes the button smaller under the finger, which then lies beside it when it is lifted.
TEST_F(ButtonTouches, ATapNearTheEdgeOfAButtonCounts) {
  // Half the button is 140 by 28, so 132, -137 and 27 lie just inside the edge, and a small
  // squeeze already leaves the finger outside.
  for (Vec2 place : {Vec2(0, 0), Vec2(125, 0), Vec2(132, 0), Vec2(-137, 0), Vec2(0, 27)}) {
    Clicks = 0;
    Game.Press(Middle + place);
    Game.Run(0.1f);
    Game.Release();
    Game.Run(0.5f);
    EXPECT_EQ(Clicks, 1) << place.x << ", " << place.y << " from the middle of 280 x 56";
  }
}

TEST_F(ButtonTouches, OneThatIsTappedWhileItGrowsGetsItsFullSize) {
  Button->GetTransform().SetLocalScale(Vec3(0));
  ScaleTo(Button, 1.0f, 0.35f);
  // After 0.25 s of 0.35 s the button is still growing when it is tapped. A squeeze that went back
  // to the scale it found at the press would leave it short of 1.
  Game.Run(0.25f);
  Game.Tap(Middle);
  Game.Run(2);
  EXPECT_NEAR(Button->GetTransform().LocalScale().x, 1, 0.001f);
}

}  // namespace ui::quor
