/*
 * Runs the loader and the applier together against a fake transport, whose request count shows
 * when a download was shared, repeated or never begun.
 */
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/test/Await.h"
#include "engine/test/FakeTransport.h"
#include "game/town/ui/images/RemoteImageApplyLogic.h"
#include "game/town/ui/images/RemoteImageLoadLogic.h"

namespace town {

struct RemoteImages : testing::Test {
  RemoteImages() { ServePicture(); }

  void ServePicture() { Servers->Answer("avatar", ReadFile(GameFolder() / "assets/sprites/plaque.png")); }
  Task<bool> Apply() {
    // The applier is a temporary that is gone when this returns, so each use also checks that the
    // task outlives it.
    return RemoteImageApplyLogic([loader = Loader] { return loader->GetTextureAsync(); }).LoadTextureAsync(Target);
  }

  TestGame Game;
  Ref<FakeTransport> Servers = New<FakeTransport>();
  Ref<RemoteImageLoadLogic> Loader = AddTo(Game, New<RemoteImageLoadLogic>("https://h/avatar"));
  Ref<RawImage> Target = Game.Blank<RawImage>();
};

TEST_F(RemoteImages, AreAskedForUntilOneHasCome) {
  Servers->Answer("avatar", "", 404);
  EXPECT_FALSE(Await(Game, Apply()));
  EXPECT_EQ(Target->GetColor().A, 0);

  ServePicture();
  // Starts the download that the next `Apply` has to join.
  auto meanwhile = Loader->GetTextureAsync();
  EXPECT_TRUE(Await(Game, Apply()));
  EXPECT_EQ(Target->GetColor().A, 1);
  EXPECT_EQ(Target->MainTexture(), Await(Game, meanwhile));
  EXPECT_EQ(Target->MainTexture(), Await(Game, Loader->GetTextureAsync()));
  // One request failed with 404 and one brought the picture; the joined call and the last one
  // added none.
  EXPECT_EQ(Servers->Count(), 2);
}

TEST_F(RemoteImages, GoNowhereWithoutAddressTargetOrLoader) {
  // An address of blanks counts as none.
  EXPECT_FALSE(Await(Game, AddTo(Game, New<RemoteImageLoadLogic>(" "))->GetTextureAsync()));
  EXPECT_EQ(Servers->Count(), 0);

  auto late = AddTo(Game, New<RemoteImageLoadLogic>("https://h/avatar"));
  auto picture = late->GetTextureAsync();
  // Disposed in mid-download, the loader gives nothing even though the server answers with a
  // picture.
  late->Dispose();
  EXPECT_FALSE(Await(Game, picture));

  auto applied = Apply();
  Target->Owner().Destroy();
  EXPECT_FALSE(Await(Game, applied));
}

}  // namespace town
