/*
 * Builds a plate with an icon and a text frame, and changes its text with and without a refresh.
 * Sizes are read right after the call, with no frame between.
 */
#include "game/core/view/TextImageFitter.h"

#include "engine/assets/ObjectReader.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "engine/text/Text.h"

namespace core {

TEST(TextFitters, APlateFollowsItsTextAtOnceAndMakesRoomForItsIcon) {
  TestGame game;
  The<World>().ActiveScene().Add(ObjectReader("plate.json").ReadOne(ParseJson(R"(
    {"name": "Screen", "RectTransform": {}, "Canvas": {}, "children": [
      {"name": "Plate", "RectTransform": {"Size": [10, 20]},
       "core.TextImageFitter": {"Image": "Icon", "TextFitter": "Frame", "Spacer": 3, "SidePadding": 5},
       "children": [
         {"name": "Icon", "RectTransform": {"Size": [24, 32]}, "Image": {}},
         {"name": "Frame", "RectTransform": {"Size": [10, 18]},
          "core.TextSizeFitter": {"TextField": "Count", "FitWidth": true, "Padding": [4, 6]}},
         {"name": "Count", "RectTransform": {"Size": [300, 50]}, "Text": {"Text": "7"}}]}]})")));
  game.Frame();
  auto plate = The<World>().Find<TextImageFitter>();
  auto& frame = The<World>().Find<TextSizeFitter>()->GetRect();
  // Measured each time, as the width of a text depends on its font.
  auto textWidth = [] { return The<World>().Find<Text>()->Bounds().Size.x; };
  // The frame's padding, the plate's two sides, the spacer and the icon: 41 in all.
  constexpr float AroundText = 4 + 2 * 5 + 3 + 24;

  float narrow = textWidth() + AroundText;
  EXPECT_NEAR(plate->GetRect().Size().x, narrow, 0.01f);
  // The icon's 32 outdoes the plate's own 20.
  EXPECT_EQ(plate->GetRect().Size().y, 32);

  plate->SetText("123456", false);
  EXPECT_NEAR(plate->GetRect().Size().x, narrow, 0.01f);
  plate->Refresh();
  EXPECT_GT(textWidth() + AroundText, narrow);
  EXPECT_NEAR(plate->GetRect().Size().x, textWidth() + AroundText, 0.01f);
  // Only the width is fitted, so the height stays as it was.
  EXPECT_EQ(frame.Size().y, 18);

  plate->SetText("", true);
  // Without a text the padding of 4 is all that is left of the width, and the height that isn't
  // fitted collapses.
  EXPECT_EQ(frame.Size(), Vec2(4, 0));
  EXPECT_EQ(plate->GetRect().Size(), Vec2(AroundText, 32));
}

}  // namespace core
