/*
 * Draws a grey background through the map's camera and checks that its colour shifts only with
 * both a user id and effects switched on.
 */
#include "game/legacy/camera/LutFeature.h"

#include "engine/draw/GraphicsContext.h"
#include "game/legacy/camera/LutVolume.h"
#include "game/legacy/camera/test/MapCamera.h"
#include "game/town/rendering/RendererData.h"

namespace legacy {

TEST(MapLutFeature, TheSpringsLookComesWithTheTownAndGoesWithThePlayer) {
  TestGame game;
  auto graphics = GraphicsContext::Headless({16, 16});
  MapCamera map(game);
  map.Eye->Background = {0.5f, 0.5f, 0.5f, 1};
  auto isActive = New<Property<bool>>(true);
  auto userId = New<Property<std::string>>();
  AddTo(game, New<LutFeature>({
                  AddTo(game, content::AsTemplateContent(The<Assets>().Load<LutVolume>("legacy/camera/SpringVolume"))),
                  userId,
                  isActive,
                  The<Assets>().Load<town::RendererData>("config/legacy/RendererData"),
              }));
  // Red less green at the middle of the picture. The background has 0.5 of both, so without
  // grading this is 0.
  auto pinkWith = [&](const char* player) {
    userId->Set(player);
    game.Frame();
    auto color = graphics->ReadPicture().At(8, 8);
    return int(color.x) - int(color.y);
  };
  EXPECT_EQ(pinkWith(""), 0);
  EXPECT_GT(pinkWith("7"), 3);
  // The player stays the same here, so the switch for effects has to take the look away by itself.
  isActive->Set(false);
  EXPECT_EQ(pinkWith("7"), 0);
  isActive->Set(true);
  EXPECT_EQ(pinkWith(""), 0);
}

}  // namespace legacy
