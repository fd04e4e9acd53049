#include "game/legacy/camera/LutFeature.h"

#include "engine/draw/GraphicsContext.h"
#include "engine/streams/MessageBroker.h"
#include "game/legacy/camera/LutVolume.h"
#include "game/legacy/camera/test/MapCamera.h"
#include "game/legacy/config/start/AuthorizationLoop.h"
#include "game/town/rendering/RendererData.h"

namespace legacy {

TEST(MapLutFeature, TheSpringsLookComesWithTheTownAndGoesWithThePlayer) {
  TestGame game;
  auto graphics = GraphicsContext::Headless({16, 16});
  MapCamera map(game);
  map.Eye->Background = {0.5f, 0.5f, 0.5f, 1};
  auto isActive = New<Property<bool>>(true);
  AddTo(game, New<LutFeature>({
                  AddTo(game, content::AsTemplateContent(The<Assets>().Load<LutVolume>("legacy/camera/SpringVolume"))),
                  isActive,
                  The<Assets>().Load<town::RendererData>("config/legacy/RendererData"),
              }));
  auto pinkAfter = [&](AuthMessageType message) {
    The<MessageBroker>().Publish(AuthMessage{message});
    game.Frame();
    auto color = graphics->ReadPicture().At(8, 8);
    return int(color.x) - int(color.y);
  };
  EXPECT_EQ(pinkAfter(AuthMessageType::UserLoggedIn), 0);
  EXPECT_GT(pinkAfter(AuthMessageType::UserLoaded), 3);
  isActive->Set(false);
  EXPECT_EQ(pinkAfter(AuthMessageType::UserLoaded), 0);
  isActive->Set(true);
  EXPECT_EQ(pinkAfter(AuthMessageType::UserLoggedOut), 0);
}

}  // namespace legacy
