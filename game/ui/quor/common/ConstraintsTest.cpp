/*
 * Checks two constraints that place a panel on a canvas: one holds it within a range, the other
 * keeps it over a point of the scene. Each case changes something, runs a frame and then reads the
 * panel, because the constraints do their work during the frame.
 */
#include "engine/canvas/Canvas.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/core/view/UiPositionConstraint.h"
#include "game/ui/quor/common/UiSceneConstraint.h"

namespace ui::quor {

namespace {

struct ConstraintsTest : testing::Test {
  ConstraintsTest() {
    Screen->AddComponent<Canvas>();
    Panel->GetTransform().SetParent(&Screen->GetTransform(), Transform::Keep::LocalPlace);
    The<World>().ActiveScene().Add(Screen);
  }

  TestGame Game;
  Ref<SceneObject> Screen = New<SceneObject>("Screen", New<RectTransform>());
  Ref<SceneObject> Panel = New<SceneObject>("Panel", New<RectTransform>());
};

// Looks from 100 units before the origin at a point of the world, over which the panel is kept.
struct UiSceneConstraintTest : ConstraintsTest {
  UiSceneConstraintTest() {
    for (auto& thing : {Eye, House}) The<World>().ActiveScene().Add(thing);
    Eye->SetTag("MainCamera");
    // At a distance of 100, ninety degrees show 100 units above the middle and 100 below.
    Eye->AddComponent<Camera>()->FieldOfView = 90;
    Eye->GetTransform().SetPosition({0, 0, -100});
    Keeper->SetCanvas(Screen->GetComponent<Canvas>());
    Keeper->SetTarget(&House->GetTransform());
  }

  Vec2 PlaceAfterAFrame() {
    Game.Frame();
    return glm::round(RectOf(*Panel).AnchoredPosition());
  }

  Ref<SceneObject> Eye = New<SceneObject>("Eye");
  Ref<SceneObject> House = New<SceneObject>("House");
  Ref<UiSceneConstraint> Keeper = Panel->AddComponent<UiSceneConstraint>();
};

}  // namespace

TEST_F(ConstraintsTest, APositionStaysInItsRangesOnTheAxesThatHaveOne) {
  auto constraint = Panel->AddComponent<UiPositionConstraint>();
  // Only this axis gets a range, so the height of 300 must come through untouched.
  constraint->Horizontal = true;
  constraint->HorizontalMinMax = {-10, 10};
  auto settle = [&](Vec2 position) {
    RectOf(*Panel).SetAnchoredPosition(position);
    Game.Frame();
    return RectOf(*Panel).AnchoredPosition();
  };
  EXPECT_EQ(settle({15, 300}), Vec2(10, 300));
  EXPECT_EQ(settle({-20, 300}), Vec2(-10, 300));
  EXPECT_EQ(settle({5, 300}), Vec2(5, 300));

  constraint->SetEnabled(false);
  EXPECT_EQ(settle({15, 300}), Vec2(15, 300));
}

TEST_F(UiSceneConstraintTest, ThePanelStaysOverWhatItFollows) {
  EXPECT_EQ(PlaceAfterAFrame(), Vec2(0, 0));
  House->GetTransform().SetPosition({20, 0, 0});
  Keeper->Offset = {0, 50, 0};
  // The house is 20 to the side, a fifth of half the height, and the offset of 50 is half of it.
  // With about 406 for half the height that makes 81 and 203.
  EXPECT_EQ(PlaceAfterAFrame(), Vec2(81, 203)) << "a hundred units are half of the canvas's height";

  House->Destroy();
  Game.Frame();
  // The last place of the target is kept when it is gone, without the offset.
  EXPECT_EQ(Keeper->Position(), Vec3(20, 0, 0));
  Keeper->SetPosition({0, -50, 0});
  // The offset of 50 still counts and cancels the -50.
  EXPECT_EQ(PlaceAfterAFrame(), Vec2(0, 0));
}

TEST_F(UiSceneConstraintTest, ThePanelShrinksWithTheDistance) {
  Keeper->SceneScale = true;
  auto scaleAt = [&](float distance) {
    // Counted from the eye at -100, so a distance of 200 puts the house at 100.
    House->GetTransform().SetPosition({0, 0, distance - 100});
    Game.Frame();
    return RectOf(*Panel).LocalScale().x;
  };
  EXPECT_FLOAT_EQ(scaleAt(100), 1);
  // Twice as far away is half as large.
  EXPECT_FLOAT_EQ(scaleAt(200), 0.5);
  Keeper->Scale = 0;
  EXPECT_EQ(scaleAt(200), 0);
}

}  // namespace ui::quor
