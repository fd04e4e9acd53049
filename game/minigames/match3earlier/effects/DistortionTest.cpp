/*
 * Renders a white wall on black without a window, and checks that a wave moves its edge in the
 * picture and that the edge returns afterwards.
 */
#include <gtest/gtest.h>

#include "engine/draw/Camera.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/minigames/match3earlier/effects/BombDistortionEffect.h"

namespace minigames::match3earlier {

namespace {

// Sets the place before the component is added, so that it starts there.
template <class T>
Ref<T> Put(Vec3 place) {
  auto object = New<SceneObject>();
  object->GetTransform().SetLocalPosition(place);
  The<World>().ActiveScene().Add(object);
  return object->AddComponent<T>();
}

}  // namespace

TEST(EarlierMatch3Distortion, AWaveBendsThePictureUntilItHasPassed) {
  constexpr int Size = 64;
  TestGame game;
  auto graphics = GraphicsContext::Headless({Size, Size});
  auto camera = Put<Camera>({0, 0, -10});
  camera->Owner().SetTag("MainCamera");
  camera->IsOrthographic = true;
  camera->Background = Color(0, 0, 0, 1);
  // White from the left to a little beyond the middle.
  auto wall = Put<SpriteRenderer>({-8, 0, 0});
  // 4 pixels at 0.2 a unit make 20 units, so around -8 the wall ends at 2.
  wall->Sprite = New<Sprite>(New<Texture>(Picture({4, 4}, ByteColor(255))), Sprite::Layout{.PixelsPerUnit = 0.2f});
  // Goes one frame on, then counts the white pixels from the left in the middle row.
  auto edge = [&] {
    game.Frame(0.05f);
    auto picture = graphics->ReadPicture();
    int white = 0;
    while (white < Size && picture.At(white, Size / 2).x > 128) ++white;
    return white;
  };
  int before = edge();
  auto wave = Put<BombDistortionEffect>({0, 0, 0});
  wave->Push = 2;
  int farthest = before;
  // Eight frames of 0.05 make 0.4 seconds, still within the wave's 0.45; the run after them takes
  // it well past its end.
  for (int i = 0; i < 8; ++i) farthest = std::max(farthest, edge());
  EXPECT_GT(farthest, before + 2);
  game.Run(0.3f);
  EXPECT_EQ(edge(), before);
}

}  // namespace minigames::match3earlier
