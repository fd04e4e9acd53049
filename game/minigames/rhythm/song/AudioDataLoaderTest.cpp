/*
 * Publishes a catalog of three recordings on a fake server, which answers one of them with 404,
 * and checks that the loader brings the other two.
 */
#include "game/minigames/rhythm/song/AudioDataLoader.h"

#include "engine/assets/Assets.h"
#include "engine/assets/Catalog.h"
#include "engine/test/Await.h"
#include "engine/test/ServedCatalog.h"
#include "game/minigames/rhythm/song/ClipInfoConteiner.h"

namespace minigames::rhythm {

TEST(AudioDataLoader, BringsAllSongsOntoTheDeviceThatCanBeHad) {
  TestGame game;
  auto servers = New<FakeTransport>();
  ServedCatalog catalog("main");
  auto songs = New<ClipInfoConteiner>();
  // The one that fails stands in the middle, so Waltz shows that the loader goes on after a
  // failure.
  for (auto name : {"Polka", "Gone", "Waltz"}) {
    auto song = songs->ClipInfos.emplace_back(New<ClipInfo>());
    song->Key = fmt::format("songs/{}", name);
    catalog.Put(song->Key + ".ogg", fmt::format("the recording of {}", name));
  }
  Await(game, Catalog::Load(catalog.Publish(*servers)));
  servers->Answer("Gone", "", 404);
  // Loading the catalog brings no recording by itself; otherwise the checks below would pass
  // without the loader.
  EXPECT_THROW(The<Assets>().FindFile("songs/Waltz.ogg"), MissingAsset);

  game.Blank<AudioDataLoader>()->InfoContainer = songs;
  game.Run(1);

  EXPECT_TRUE(The<Assets>().FindFile("songs/Polka.ogg"));
  EXPECT_TRUE(The<Assets>().FindFile("songs/Waltz.ogg"));
  EXPECT_THROW(The<Assets>().FindFile("songs/Gone.ogg"), MissingAsset);
}

}  // namespace minigames::rhythm
