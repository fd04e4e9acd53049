/*
 * Judges moving pictures by what is drawn: the videos by single points and whole pictures, the
 * pigeon by the height of its visible area.
 */
#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/Picture.h"
#include "engine/draw/Texture.h"
#include "engine/test/TestGame.h"
#include "engine/vector/VectorAnimationWidget.h"

namespace tools::widgets {

TEST(MediaPages, AVideoMovesAndStaysWithinItsRoundFrame) {
  TestGame game;
  auto graphics = GraphicsContext::Headless({75, 162});
  The<SceneLoader>().Load("widgets/Videos");
  // Each frame is a quarter of a second, so 7 of them are 1.75 seconds. Only the last one is read.
  auto run = [&](int frames) {
    for (int i = 0; i < frames; ++i) game.Frame(0.25f);
    return graphics->ReadPicture();
  };

  // Initialised from left to right, so the pictures are from 0.5, 2.25 and 2.5 seconds after
  // loading.
  Picture before = run(2), shown = run(7), later = run(1);

  EXPECT_NE(shown.At(19, 57), before.At(19, 57)) << "the middle of the round one";
  EXPECT_EQ(shown.At(4, 72), before.At(4, 72)) << "the corner of its rectangle";
  EXPECT_NE(shown, later);
}

TEST(MediaPages, ThePigeonFallsAsleepAndPecksAllTheSame) {
  TestGame game;
  auto pigeon = game.Blank<VectorAnimationWidget>();
  pigeon->RenderSize = {64, 64};
  pigeon->Load(The<Assets>().Load<VectorAnimation>("widgets/Pigeon"));
  auto seenAfter = [&](float seconds) {
    game.Run(seconds);
    return pigeon->MainTexture()->Read().VisibleArea();
  };
  Rect awake = seenAfter(0.1f);

  pigeon->Fire("peck");
  // Looks 0.17 seconds into the peck, while the head is still low.
  EXPECT_LT(seenAfter(0.17f).Size.y, awake.Size.y - 8) << "its head is down";
  pigeon->SetBool("sleep", true);
  Rect asleep = seenAfter(1.05f);
  EXPECT_LT(asleep.Size.y, awake.Size.y - 4);
  // Compared with the sleeping height, not the waking one, so the peck has to show on top of the
  // sleeping pose.
  pigeon->Fire("peck");
  EXPECT_LT(seenAfter(0.17f).Size.y, asleep.Size.y);
}

}  // namespace tools::widgets
