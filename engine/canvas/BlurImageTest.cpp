/*
 * Renders a blurred image over a camera with a blue background and reads back the middle of the
 * picture. Blue means that the background shows through, red that the colour of the image covers
 * it.
 */
#include "engine/canvas/BlurImage.h"

#include "engine/canvas/Canvas.h"
#include "engine/draw/BlurSource.h"
#include "engine/draw/Camera.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

TEST(BlurImage, ShowsWhatTheCameraSeesUnderItsColour) {
  TestGame game;
  auto graphics = GraphicsContext::Headless({40, 40});
  auto eye = New<SceneObject>("Camera");
  auto camera = eye->AddComponent<Camera>();
  camera->Background = {0, 0, 1, 1};
  auto source = eye->AddComponent<BlurSource>();
  auto screen = New<SceneObject>("Canvas", New<RectTransform>());
  auto canvas = screen->AddComponent<Canvas>();
  auto glass = screen->AddComponent<BlurImage>();
  glass->SetSource(source);
  glass->SetColor({1, 0, 0, 1});
  The<World>().ActiveScene().Add({eye, screen});
  // Draws a new frame at each call, so changes made in between are in the picture.
  auto seen = [&] {
    game.Frame();
    return graphics->ReadPicture().At(20, 20);
  };

  // Blending starts at 0, so nothing of the red is seen yet.
  EXPECT_EQ(seen(), ByteColor(0, 0, 255, 255));
  glass->SetBlending(1);
  EXPECT_EQ(seen(), ByteColor(255, 0, 0, 255));

  canvas->SetMode(Canvas::Mode::Camera);
  canvas->SetCamera(camera);
  EXPECT_EQ(seen(), ByteColor(255, 0, 0, 255));
  // The canvas is now drawn by this camera, and its layer isn't in the mask, so only the
  // background is left.
  camera->CullingMask = LayerMask::Of({"Others"});
  EXPECT_EQ(seen(), ByteColor(0, 0, 255, 255)) << "A camera that doesn't see the layer doesn't draw the canvas";
}

}  // namespace

}  // namespace engine
