/*
 * Draws one bent line on a headless picture and checks single pixels on it and close beside it.
 */
#include "engine/canvas/CanvasLine.h"

#include "engine/canvas/Canvas.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"

namespace engine {

TEST(CanvasLine, IsAsThickEverywhereAndRoundWhereItBendsAndEnds) {
  TestGame game;
  // At this size a point is a pixel, and the middle lies at (187.5, 406), which isInked adds.
  auto graphics = GraphicsContext::Headless({375, 812});
  auto canvas = New<SceneObject>("canvas", New<RectTransform>()), pen = New<SceneObject>("pen", New<RectTransform>());
  canvas->AddComponent<Canvas>();
  PutIntoScene(canvas);
  PutIntoScene(pen, &canvas->GetTransform());
  auto line = pen->AddComponent<CanvasLine>();
  line->SetThickness(8);
  // Down and back again, at a sharp angle.
  line->SetPoints({{-20, 20}, {0, -20}, {0, -20}, {20, 20}});
  game.Frame();

  auto picture = graphics->ReadPicture();
  auto isInked = [&](Vec2 place) { return picture.At(int(187.5f + place.x), int(406 + place.y)).x > 128; };
  for (Vec2 inked : {Vec2(-20, 20), Vec2(-10, 0), Vec2(0, -22), Vec2(10, 0), Vec2(20, 22)}) {
    EXPECT_TRUE(isInked(inked)) << inked.x << ", " << inked.y;
  }
  // The ends and the bend reach 4 beyond their points, so ink stops at 24 where 27 is tried. (-16,
  // 0) is 5.4 away from the middle of the left arm.
  for (Vec2 blank : {Vec2(0, 0), Vec2(-20, 27), Vec2(0, -27), Vec2(-16, 0)}) {
    EXPECT_FALSE(isInked(blank)) << blank.x << ", " << blank.y;
  }
}

}  // namespace engine
