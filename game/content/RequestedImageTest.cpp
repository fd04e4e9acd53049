/*
 * Runs picture requests against a fake transport, with a real sprite as the body. `RequestedImage`
 * turns failures into an empty result, while `HttpTextureContent` lets them reach the caller.
 */
#include "game/content/RequestedImage.h"

#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/test/Await.h"
#include "engine/test/FakeTransport.h"
#include "game/unused/content/HttpTextureContent.h"

namespace content {

struct DownloadedPictures : testing::Test {
  DownloadedPictures() {
    auto picture = ReadFile(GameFolder() / "assets/sprites/plaque.png");
    Servers->Answer("avatar", picture);
    // The body is a good picture, so only the status can make this request fail.
    Servers->Answer("missing", picture, 404);
    Servers->Answer("page", "<html>");
    Servers->Refuse("down");
  }

  TestGame Game;
  Ref<FakeTransport> Servers = New<FakeTransport>();
};

TEST_F(DownloadedPictures, AnAvatarComesOrNothingDoes) {
  EXPECT_GT(Await(Game, New<RequestedImage>("https://h/avatar")->GetAsync())->Width(), 0);
  // Nothing is set up for `stalled`, and the last address has no scheme or host.
  for (auto url : {"https://h/missing", "https://h/page", "https://h/down", "https://h/stalled", "avatar"}) {
    EXPECT_FALSE(Await(Game, New<RequestedImage>(url)->GetAsync())) << url;
  }
}

TEST_F(DownloadedPictures, FailuresReachWhoAsksForThem) {
  auto pictures = New<HttpTextureContent>();
  EXPECT_THROW(pictures->GetAsync("avatar").Result(), ArgumentError);
  EXPECT_EQ(Servers->Count(), 0);
  // Here the body counts in spite of the 404.
  EXPECT_TRUE(Await(Game, pictures->GetAsync("https://h/missing")));
  EXPECT_THROW(Await(Game, pictures->GetAsync("https://h/down")), TransportFailure);
}

}  // namespace content
