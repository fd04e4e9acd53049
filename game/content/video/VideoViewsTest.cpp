/*
 * Plays tiny clips of plain colours through the views and the loader, with a fake server and
 * simulated time. The tests judge a view by whether its image is enabled, fully opaque and of the
 * expected colour. They cover downloads that are slow, failed or broken, pausing, requests that
 * overtake each other, and views destroyed midway.
 */
#include "engine/canvas/RawImage.h"
#include "engine/draw/Texture.h"
#include "engine/scene/SceneObject.h"
#include "engine/test/FakeTransport.h"
#include "engine/test/TestGame.h"
#include "engine/test/TestVideo.h"
#include "engine/video/VideoClip.h"
#include "engine/video/VideoPlayer.h"
#include "game/content/video/FileVideoView.h"
#include "game/content/video/UrlVideoView.h"
#include "game/content/video/VideoLoader.h"

namespace content {

namespace {

constexpr ByteColor Red{240, 60, 50, 255}, Green{140, 220, 90, 255}, Blue{30, 40, 130, 255};

struct VideoViewsTest : testing::Test {
  VideoViewsTest() {
    Servers->Answer("Solvarn/Video/Prod/red.mp4", ClipOfColors({Red}));
    Servers->Answer("Solvarn/Video/Prod/lights.mp4", ClipOfColors({Green, Green, Blue}));
    Loader->VideoView = View;
  }

  // One that hasn't woken yet.
  template <class T>
  Ref<T> SleepingView() {
    auto image = Game.Blank<RawImage>();
    // Deactivated before the view is added, so that OnAwake waits until the image and the texture
    // size it reads have been set.
    image->Owner().SetActive(false);
    auto view = image->Owner().AddComponent<T>();
    view->Image = image;
    view->RenderTextureSize = {8, 8};
    return view;
  }

  Ref<UrlVideoView> WakingView() {
    auto view = SleepingView<UrlVideoView>();
    view->Owner().SetActive(true);
    return view;
  }

  // False during a fade as well, since the alpha must be exactly 1. One pixel is enough because
  // every frame has a single colour.
  static bool Shows(const Ref<FadingVideoView>& view, ByteColor color) {
    auto& image = *view->Image;
    return image.IsEnabled() && image.Alpha() == 1 && LooksLike(image.MainTexture()->Read().At(0, 0), color);
  }

  TestGame Game;
  Ref<FakeTransport> Servers = New<FakeTransport>();
  // The order of these members matters: making the view needs Game, and the loader is added to the
  // owner of the view.
  Ref<UrlVideoView> View = WakingView();
  Ref<VideoLoader> Loader = View->Owner().AddComponent<VideoLoader>();
};

}  // namespace

TEST_F(VideoViewsTest, AVideoIsDownloadedOnceAndFadesIn) {
  View->Zoom = 2;
  View->Offset = {10, 0, 0};
  Loader->ShowVideo("red", true);
  // The fade takes 0.5 seconds and begins only after download and preparation, so it is under way
  // at 0.6 seconds and over by 1.1.
  Game.Run(0.6f);
  EXPECT_THAT(View->Image->Alpha(), testing::AllOf(testing::Gt(0), testing::Lt(1)));
  Game.Run(0.5f);
  EXPECT_TRUE(Shows(View, Red));
  EXPECT_EQ(View->Image->GetTransform().LocalScale(), Vec3(2));
  EXPECT_EQ(View->Image->GetTransform().LocalPosition(), Vec3(10, 0, 0));

  Loader->ShowVideo("red", true);
  // Shorter than a fade, so a video that had started anew would still be partly transparent.
  Game.Run(0.2f);
  EXPECT_TRUE(Shows(View, Red)) << "it goes on as it was";

  // A key of blanks counts as empty and clears the view.
  Loader->ShowVideo(" ", false);
  Game.Run(1);
  EXPECT_FALSE(View->Image->IsEnabled());
  // The view asked for 8 by 8, so a size of 1 shows that the texture was given back.
  EXPECT_EQ(View->Image->MainTexture()->Size(), IntVec2(1));

  Loader->ShowVideo("red", false);
  Game.Run(1);
  EXPECT_TRUE(Shows(View, Red));
  // Red was asked for three times, also after the view was cleared, yet only the first request
  // reached the server.
  EXPECT_EQ(Servers->Count(), 1);
}

TEST_F(VideoViewsTest, ASlowDownloadReplacesNeitherALaterVideoNorAClearedView) {
  Servers->Stall("slow");
  for (std::string later : {"red", ""}) {
    // The keys are "slowred" and then "slow", so the second round needs a download of its own
    // rather than the file from the first.
    Loader->ShowVideo("slow" + later, false);
    auto slow = Servers->Requests.back();
    Loader->ShowVideo(later, false);
    Game.Run(1);

    // The answer arrives after the later request, whose number makes LoadAndShow drop this path.
    slow->Answer({.Status = 200, .Body = ClipOfColors({Blue})});
    Game.Run(1);

    EXPECT_EQ(View->Image->IsEnabled(), !later.empty());
    EXPECT_FALSE(Shows(View, Blue));
  }
}

TEST_F(VideoViewsTest, AFailedDownloadLeavesTheVideoThatPlaysUntilItSucceeds) {
  Servers->Answer("lost.mp4", "", 503);
  Loader->ShowVideo("red", false);
  Game.Run(1);

  Loader->ShowVideo("lost", false);
  Game.Run(1);
  // The view is touched only after a successful download, so a failed one leaves red playing.
  EXPECT_TRUE(Shows(View, Red));

  Servers->Answer("lost.mp4", ClipOfColors({Blue}));
  // Long enough for another try, which happens without a new call of ShowVideo.
  Game.Run(5);
  EXPECT_TRUE(Shows(View, Blue));
}

TEST_F(VideoViewsTest, ABrokenVideoStaysHiddenAndPlaysOnceItIsRepaired) {
  // Cut to 500 bytes, the file downloads without trouble and fails only in the player.
  Servers->Answer("red.mp4", ClipOfColors({Red}).substr(0, 500));
  Game.ExpectError("can't be played");
  Loader->ShowVideo("red", false);
  Game.Run(1);
  EXPECT_FALSE(View->Image->IsEnabled());

  Servers->Answer("red.mp4", ClipOfColors({Red}));
  // This takes both halves of the recovery: the loader has evicted the file and so downloads it
  // again, and the view has emptied its address and so accepts the same path.
  Loader->ShowVideo("red", false);
  Game.Run(1);

  EXPECT_TRUE(Shows(View, Red));
}

TEST_F(VideoViewsTest, DisablingPausesAndEnablingGoesOnWithoutAFade) {
  Loader->ShowVideo("lights", false);
  Game.Run(1.5f);

  View->Owner().SetActive(false);
  Game.Run(1);
  View->Owner().SetActive(true);
  Game.Frame();

  // The clip reaches blue after one more second of playing, so green here means that it stood
  // still while disabled. A single frame is also too short for a new fade.
  EXPECT_TRUE(Shows(View, Green));
  Game.Run(1);
  EXPECT_TRUE(Shows(View, Blue));
}

TEST_F(VideoViewsTest, TheLastRefreshWinsAlsoBeforeTheViewWakes) {
  auto sleeping = SleepingView<UrlVideoView>();
  // Covers both ways through Refresh: the waking view waits a frame and compares, while the
  // sleeping one leaves the last address to OnAwake.
  for (auto& view : {View, sleeping}) {
    view->Refresh("https://content.test/Solvarn/Video/Prod/lights.mp4", false);
    view->Refresh("https://content.test/Solvarn/Video/Prod/red.mp4", false);
  }
  Game.Run(1);
  // The only request is that of the waking view for red; the sleeping one hasn't asked for
  // anything yet.
  EXPECT_EQ(Servers->Count(), 1);

  sleeping->Owner().SetActive(true);
  Game.Run(1);

  EXPECT_TRUE(Shows(View, Red) && Shows(sleeping, Red));
  EXPECT_EQ(Servers->Count("lights"), 0);
}

TEST_F(VideoViewsTest, AViewMayGoAtAnyMoment) {
  // Destroys a new view after 0, 2, 4 and so on up to 22 frames, to catch different stages of
  // loading and showing.
  for (int frames = 0; frames < 24; frames += 2) {
    auto view = WakingView();
    auto loader = view->Owner().AddComponent<VideoLoader>();
    loader->VideoView = view;
    loader->ShowVideo("red", true);
    for (int i = 0; i < frames; ++i) Game.Frame();
    view->Owner().Destroy();
  }
  // Gives tasks that were still waiting time to resume after their view has gone.
  Game.Run(1);

  EXPECT_THAT(Game.TakeErrors(), testing::IsEmpty());
}

TEST_F(VideoViewsTest, AFileViewPicksAClipEachTimeItIsEnabled) {
  auto view = SleepingView<FileVideoView>();
  view->InitialClips = {New<VideoClip>("red", ClipOfColors({Red})), New<VideoClip>("blue", ClipOfColors({Blue}))};

  std::set<std::string> shown;
  // With eight picks from two clips, it is unlikely that one of them is left out.
  for (int i = 0; i < 8; ++i) {
    view->Owner().SetActive(true);
    Game.Run(1);
    EXPECT_TRUE(Shows(view, view->Clip->Name() == "red" ? Red : Blue));
    shown.insert(view->Clip->Name());
    view->Owner().SetActive(false);
  }

  EXPECT_EQ(shown.size(), 2u);
}

}  // namespace content
