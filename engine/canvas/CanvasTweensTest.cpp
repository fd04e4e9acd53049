/*
 * Runs each kind of tween for its whole duration and compares the property with its goal.
 */
#include "engine/canvas/CanvasTweens.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/scene/SceneObject.h"
#include "engine/test/TestGame.h"

namespace engine {

TEST(CanvasTweens, ChangeWhatTheirNamesSay) {
  TestGame game;
  auto object = New<SceneObject>("image", New<RectTransform>());
  auto image = object->AddComponent<Image>();
  auto group = object->AddComponent<CanvasGroup>();
  auto& rect = RectOf(*object);

  // These run at the same time on one object, and each must leave the others' properties alone.
  MoveAnchoredTo(image, {10, 20}, 1);
  ResizeTo(image, {30, 40}, 1);
  ColorTo(image, {1, 0.5f, 0, 1}, 1);
  FillTo(image, 0.5f, 1);
  FadeTo(group, 0.5f, 1);
  game.Run(1);
  EXPECT_EQ(rect.AnchoredPosition(), Vec2(10, 20));
  EXPECT_EQ(rect.Size(), Vec2(30, 40));
  EXPECT_EQ(image->GetColor(), (Color{1, 0.5f, 0, 1}));
  EXPECT_EQ(image->FillAmount(), 0.5f);
  EXPECT_EQ(group->Alpha, 0.5f);

  // These start from where the first ones ended, so red, green, blue and the 10 on the x axis must
  // stay.
  FadeTo(image, 0, 1);
  MoveAnchoredTo(image, AxisY, 0, 1);
  game.Run(1);
  EXPECT_EQ(image->GetColor(), (Color{1, 0.5f, 0, 0}));
  EXPECT_EQ(rect.AnchoredPosition(), Vec2(10, 0));
}

}  // namespace engine
