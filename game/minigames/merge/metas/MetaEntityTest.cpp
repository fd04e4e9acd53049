/*
 * Runs MetaEntity against a scripted backend and looks at how often it is asked and what the
 * device keeps. Each Load makes a new entity, so within a test only the files on the device carry
 * content from one load to the next. The count of calls to "items/meta" tells whether the content
 * was fetched or taken from there.
 */
#include "game/minigames/merge/metas/MetaEntity.h"

#include "engine/data/Records.h"
#include "engine/draw/Sprite.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/test/Await.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/minigames/merge/test/TestContent.h"
#include "game/network/test/ScriptedBackend.h"

namespace minigames::merge {

struct MetaLoading : testing::Test {
  MetaLoading() {
    // The resolver refuses a special item whose type has no entry here.
    Config->SpecialItems = {{"CURRENCY", {}}, {"ENERGY", {}}};
    Serve("v1", TestContent());
  }

  void Serve(std::string_view version, const FullNetworkMeta& content) {
    Backend->Answer("meta/version", fmt::format(R"({{"version": "{}"}})", version));
    Backend->Answer("items/meta", ToJsonText(content.Items));
    Backend->Answer("items/sequence", ToJsonText(content.Sequences));
    Backend->Answer("orders/pool/meta", ToJsonText(content.OrderPools));
    Backend->Answer("orders/box/meta", ToJsonText(content.OrderBoxes));
  }

  Ref<const MetaPack> Load() {
    auto entity = New<MetaEntity>({.ConfigPack = Config,
                                   .NetworkClient = Backend->Client(),
                                   .KeyedAssetLoader = New<content::KeyedAssetLoader>(),
                                   .Version = Version});
    return Await(Game, entity->CreateMetaPackAsync());
  }

  TestGame Game;
  Ref<network::ScriptedBackend> Backend = New<network::ScriptedBackend>();
  Ref<RootConfigPack> Config = New<RootConfigPack>();
  Ref<Property<std::string>> Version = New<Property<std::string>>();
};

TEST_F(MetaLoading, ContentIsFetchedOnceForEachVersion) {
  EXPECT_EQ(Load()->Items.size(), TestContent().Items.size());
  EXPECT_EQ(ReadFile(The<PersistentData>().PathOf("merge/meta/version.txt")), "\xEF\xBB\xBFv1");
  // The version differs only in case, so the kept content is used. Had the empty one been fetched,
  // there would be no items.
  Serve("V1", {});
  EXPECT_EQ(Load()->Items.size(), TestContent().Items.size());
  EXPECT_EQ(Backend->CallsTo("items/meta"), 1);

  auto newer = TestContent();
  newer.Items.push_back({.Id = "Tree4"});
  Serve("v2", newer);
  EXPECT_TRUE(Load()->FindItem("Tree4"));
  EXPECT_EQ(Version->Value(), "v2");

  // The version file still says v2, but the data can't be parsed, so the content is fetched a
  // third time.
  WriteFile(The<PersistentData>().PathOf("merge/meta/data.json"), "{");
  EXPECT_TRUE(Load()->FindItem("Tree4"));
  EXPECT_EQ(Backend->CallsTo("items/meta"), 3);
  Game.TakeErrors();
}

// The backend would take the changes that are made with it for those of an old game.
TEST_F(MetaLoading, ContentOfAnUnknownVersionIsAskedForAgainAndNotPlayed) {
  Backend->Refuse("meta/version");
  EXPECT_THROW(Load(), BadData);
  // The version is asked for three times before the load gives up.
  EXPECT_EQ(Backend->CallsTo("meta/version"), 3);
  Game.TakeErrors();
}

TEST_F(MetaLoading, ContentThatCameInPartIsNotKept) {
  Backend->Refuse("orders/box/meta");
  EXPECT_THROW(Load(), BadData);
  Serve("v1", TestContent());
  EXPECT_TRUE(Load());
  // The items did arrive the first time, but without the boxes nothing was written, so the second
  // load asks for them again.
  EXPECT_EQ(Backend->CallsTo("items/meta"), 2);
  Game.TakeErrors();
}

}  // namespace minigames::merge
