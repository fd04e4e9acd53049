/*
 * Plays clips of plain colours in a test game and reads the player's texture back to tell which
 * frame it shows. The tests go through looping, pausing, slow frames, changes of source and a
 * broken file. PlayerOf only sets the clip, so each test decides when playing starts.
 */
#include "engine/video/VideoPlayer.h"

#include "engine/draw/Texture.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/test/FakeTransport.h"
#include "engine/test/TestGame.h"
#include "engine/test/TestVideo.h"
#include "engine/video/VideoClip.h"

namespace engine {

namespace {

constexpr ByteColor Tomato{240, 60, 50, 255}, Lime{140, 220, 90, 255}, Navy{30, 40, 130, 255};

class VideoPlayerTest : public testing::Test {
 protected:
  Ref<VideoPlayer> PlayerOf(const std::vector<ByteColor>& colors) {
    auto player = Game.Blank<VideoPlayer>();
    player->TextureSize = {8, 8};
    player->SetClip(New<VideoClip>("colors", ClipOfColors(colors)));
    return player;
  }

  static bool Shows(const Ref<VideoPlayer>& player, ByteColor color) {
    return LooksLike(player->TargetTexture()->Read().At(0, 0), color);
  }

  TestGame Game;
};

}  // namespace

TEST_F(VideoPlayerTest, SeveralPlayRoundAndRoundEachByItsOwnTime) {
  auto running = PlayerOf({Tomato, Lime}), paused = PlayerOf({Navy, Tomato});
  running->Play();
  paused->Play();
  // The opening and decoding are still waiting for the pool here.
  EXPECT_FALSE(running->IsPrepared());

  Game.Run(0.5f);
  paused->Pause();
  EXPECT_TRUE(Shows(running, Tomato));
  Game.Run(1);
  EXPECT_TRUE(Shows(running, Lime));
  EXPECT_TRUE(Shows(paused, Navy));
  paused->Play();
  // The expected colours fit one second each: the running player is at about 2.5 s, in its second
  // round, while the paused one missed a second and is at about 1.5 s.
  Game.Run(1);
  EXPECT_TRUE(Shows(running, Tomato));
  EXPECT_TRUE(Shows(paused, Tomato));
}

TEST_F(VideoPlayerTest, LeavesPicturesOutToKeepTimeWhenFramesAreSlow) {
  auto player = PlayerOf({Tomato, Lime, Navy});
  player->Play();
  Game.Run(0.1f);

  // 13 frames of 0.2 s make 2.6 s, which with the 0.1 s before lies within the third colour.
  for (int i = 0; i < 13; ++i) Game.Frame(0.2f);

  EXPECT_TRUE(Shows(player, Navy));
}

TEST_F(VideoPlayerTest, PlaysFilesAndAddressesAndDropsWhatWasOvertaken) {
  auto servers = New<FakeTransport>();
  servers->Answer("lime.mp4", ClipOfColors({Lime}));
  auto file = The<PersistentData>().PathOf("navy.mp4");
  WriteFile(file, ClipOfColors({Navy}));
  auto player = PlayerOf({Tomato});

  for (auto [url, color] : {std::pair(file.string(), Navy), {"https://content.test/lime.mp4", Lime}}) {
    // This run is replaced before the game gets to another frame. Its failure belongs to an older
    // Playback then, and must not stop the new one.
    player->SetClip(New<VideoClip>("broken", "never looked at"));
    player->Play();
    player->SetUrl(url);
    player->Play();
    Game.Run(0.2f);
    EXPECT_TRUE(Shows(player, color)) << url;
  }
}

TEST_F(VideoPlayerTest, TellsOfABrokenVideoOnceAndStops) {
  auto player = PlayerOf({Tomato});
  int failures = 0;
  AddTo(player, player->Failed().Subscribe([&] { ++failures; }));
  // The logged line goes on with FFmpeg's own reason in brackets, which Check adds.
  Game.ExpectError("The video 'page' can't be played: This is no MP4 file");

  player->SetClip(New<VideoClip>("page", "<html>Not found</html>"));
  player->Play();
  // Runs on well after the failure, so that a second one would be counted.
  Game.Run(1);

  EXPECT_EQ(failures, 1);
  EXPECT_FALSE(player->IsPrepared());
}

}  // namespace engine
