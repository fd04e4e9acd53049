/*
 * Tests the loading of catalogs and their files against a fake server. In the fixture the scene
 * Park needs the template oak of the same catalog, and oak needs a leaf of the other, so a load
 * has to follow references across both. LoadCatalogs publishes and loads the two anew, and Restart
 * begins a new run with a new transport. The tests judge by the content that arrives, the number
 * of requests and the files on the disk.
 */
#include "engine/assets/Catalog.h"

#include "engine/assets/AssetLoader.h"
#include "engine/assets/SceneLoader.h"
#include "engine/assets/TextAsset.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/Await.h"
#include "engine/test/ServedCatalog.h"

namespace engine {

struct CatalogTest : testing::Test {
  CatalogTest() {
    Parts.Put("templates/parts/leaf.json", R"({"name": "Green"})");
    Decors.Put("templates/oak.json", R"({"children": [{"template": "parts/leaf"}]})", {"templates/parts/leaf.json"});
    Decors.Put("notes/old oak.txt", "planted long ago");
    Decors.Put("scenes/Park.json", R"({"children": [{"name": "Oak", "template": "oak"}]})", {"templates/oak.json"});
  }

  void LoadCatalogs() {
    for (auto* catalog : {&Parts, &Decors}) Await(Game, Catalog::Load(catalog->Publish(*Servers)));
  }

  template <class T>
  Ref<T> Load(std::string key) {
    auto handle = The<AssetLoader>().Load<T>(key);
    Await(Game, handle->GetTask());
    return handle->Asset().template As<T>();
  }
  std::string LeafOfOak() { return Load<SceneObject>("oak")->GetTransform().Child(0).Owner().Name(); }
  std::string Note() { return Load<TextAsset>("notes/old oak")->Text(); }

  void Restart() {
    Game.Restart();
    Servers = New<FakeTransport>();
  }

  std::vector<std::filesystem::path> StoredFiles(std::string_view extension) {
    std::vector<std::filesystem::path> files;
    for (auto& entry : std::filesystem::recursive_directory_iterator(The<PersistentData>().Folder())) {
      if (entry.path().extension() == extension) files.push_back(entry);
    }
    return files;
  }

  TestGame Game;
  Ref<FakeTransport> Servers = New<FakeTransport>();
  ServedCatalog Parts{"parts"}, Decors{"decors"};
};

TEST_F(CatalogTest, DownloadsWhatIsAskedForWithWhatItNeedsAndNoMore) {
  LoadCatalogs();
  EXPECT_THAT(The<Catalogs>().Keys(), testing::ElementsAre("Park", "notes/old oak", "oak", "parts/leaf"));
  EXPECT_THROW(The<Assets>().Load<SceneObject>("oak"), MissingAsset);

  // This load isn't awaited, so oak wants the same leaf while that may still be on its way; both
  // must share one request.
  auto alongside = The<AssetLoader>().Load<SceneObject>("parts/leaf");
  EXPECT_EQ(LeafOfOak(), "Green");
  EXPECT_EQ(Servers->Count("leaf.json"), 1);
  // Two manifests, oak.json and leaf.json: the note and the scene stay on the server.
  EXPECT_EQ(Servers->Count(), 4);
}

TEST_F(CatalogTest, AWarmStartAsksForNothingButWhatWasDamaged) {
  LoadCatalogs();
  LeafOfOak();
  Note();
  Restart();
  LoadCatalogs();
  EXPECT_EQ(LeafOfOak(), "Green");
  EXPECT_EQ(Servers->Count(), 0);

  // The altered copy no longer has the listed hash, so it must be fetched again, and nothing else
  // with it.
  WriteFile(StoredFiles(".txt").at(0), "planted");
  EXPECT_EQ(Note(), "planted long ago");
  EXPECT_EQ(Servers->Count(), 1);
}

TEST_F(CatalogTest, ANewVersionFetchesWhatChangedAndServesNothingStale) {
  LoadCatalogs();
  auto oldOak = Load<SceneObject>("oak");
  Note();
  Servers->Requests.clear();

  Parts.Put("templates/parts/leaf.json", R"({"name": "Red"})");
  LoadCatalogs();
  EXPECT_EQ(LeafOfOak(), "Red");
  EXPECT_TRUE(oldOak);
  // The new manifest of parts and the leaf. The version of decors is the same, and oak.json isn't
  // asked for again, although the object made from it had to be built anew.
  EXPECT_EQ(Servers->Count(), 2);

  Decors.Put("notes/old oak.txt", "felled");
  LoadCatalogs();
  EXPECT_EQ(Note(), "felled");
  EXPECT_EQ(StoredFiles(".txt").size(), 1);
}

TEST_F(CatalogTest, AVersionThatIsOvertakenDoesNotComeBack) {
  auto oldAddress = Decors.Publish(*Servers);
  CatalogManifest empty{.Id = "decors"};
  Servers->Stall(oldAddress);
  auto slow = Catalog::Load(oldAddress);
  LoadCatalogs();
  // Answers the first load after the later one has finished. Had its empty list replaced the full
  // one, the note would be missing.
  for (auto& request : Servers->Requests) request->Answer({.Body = empty.ToText()});
  Await(Game, slow);
  EXPECT_EQ(Note(), "planted long ago");
}

TEST_F(CatalogTest, AnAddressWithoutTheVersionIsAskedEveryTime) {
  CatalogManifest manifest{.Id = "main"};
  for (auto key : {"first", "second"}) {
    manifest.Put(key, "");
    // Both rounds use the same address, so the second key shows up only if the manifest is fetched
    // again and not taken from the store.
    Servers->Answer("/main/189/catalog.json", manifest.ToText());
    Await(Game, Catalog::Load("https://content.test/main/189"));
    EXPECT_THAT(The<Catalogs>().Keys(), testing::Contains(key));
  }
}

TEST_F(CatalogTest, ABadManifestIsRefusedAndNotKept) {
  auto address = Decors.Publish(*Servers);
  auto listing = [](std::string id, std::string path, std::string hash = std::string(64, 'a')) {
    return CatalogManifest{id, {{path, {.Hash = hash}}}}.ToText();
  };
  // The last hash has 3 + 61 = 64 characters, so it passes the check of the length, and only the
  // one for plain names can refuse it.
  for (auto& text : {std::string("<html>Sign in to use this hotspot</html>"), std::string(), std::string("{}"),
                     listing("decors", "a").substr(0, 40), listing("../..", "a"), listing("decors", "../../a"),
                     listing("decors", "/etc/a"), listing("decors", "https://other/a"),
                     listing("decors", "a", "../" + std::string(61, 'a'))}) {
    Servers->Answer(address, text);
    EXPECT_THROW(Await(Game, Catalog::Load(address)), BadData) << text;
  }
  EXPECT_THROW(Await(Game, Catalog::Load("file:///tmp/catalog.json")), ArgumentError);
  EXPECT_FALSE(std::filesystem::exists(The<PersistentData>().PathOf("catalogs")));
  LoadCatalogs();
  EXPECT_EQ(Note(), "planted long ago");
}

TEST_F(CatalogTest, ABadFileIsNotKeptAndComesOnceItIsRepaired) {
  LoadCatalogs();
  // Three ways to fail in turn: wrong content, no answer, a refused request. None may leave a text
  // file on the disk or keep a later try from succeeding.
  Servers->Answer("oak.txt", "planted");
  EXPECT_THROW(Note(), BadData);
  Servers->Stall("oak.txt");
  EXPECT_THROW(Note(), TimeoutFailure);
  Servers->Refuse(".json");
  EXPECT_THROW(LeafOfOak(), TransportFailure);
  EXPECT_THAT(StoredFiles(".txt"), testing::IsEmpty());

  Decors.Publish(*Servers);
  EXPECT_EQ(Note(), "planted long ago");
}

TEST_F(CatalogTest, AFileThatABadLineLosesOnceIsThereAllTheSame) {
  LoadCatalogs();
  int tries = 0;
  // The first request fails and the second is answered, so a single load must try again by itself.
  Servers->On("oak.txt",
              [&](HttpLine& line) { ++tries == 1 ? line.Fail("cut") : line.Answer({.Body = "planted long ago"}); });
  EXPECT_EQ(Note(), "planted long ago");
}

TEST_F(CatalogTest, FewFilesAreDownloadedAtOnceAndAStalledServerIsGivenUpWithTheFirst) {
  std::vector<std::string> leaves;
  for (int i = 0; i < 40; ++i) Parts.Put(leaves.emplace_back(fmt::format("leaves/{}.txt", i)), std::to_string(i));
  Decors.Put("crown.txt", "full", leaves);
  LoadCatalogs();
  Servers->Stall("leaves/");
  auto crown = The<AssetLoader>().Load<TextAsset>("crown");
  Game.Run(1);
  EXPECT_EQ(Servers->Count("leaves/"), 16);
  // Forty files at sixteen at a time would make rounds of 16, 16 and 8. The first timeout has to
  // end the load without waiting for the rounds behind it.
  EXPECT_THROW(Await(Game, crown->GetTask(), 30), TimeoutFailure);
}

TEST_F(CatalogTest, FilesThatDoNotComeHoldUpNoOther) {
  std::vector<std::string> leaves;
  for (int i = 0; i < 100; ++i) Parts.Put(leaves.emplace_back(fmt::format("leaves/{}.txt", i)), std::to_string(i));
  Decors.Put("crown.txt", "full", leaves);
  LoadCatalogs();
  Servers->Refuse("leaves/");
  auto crown = The<AssetLoader>().Load<TextAsset>("crown");
  auto note = The<AssetLoader>().Load<TextAsset>("notes/old oak");
  // The note is asked for after a hundred files that are refused, and still has to come within the
  // short limit given here.
  Await(Game, note->GetTask(), 2);
  EXPECT_THROW(Await(Game, crown->GetTask()), TransportFailure);
}

TEST_F(CatalogTest, ProgressFollowsTheBytesWhileOtherAssetsLoad) {
  LoadCatalogs();
  Servers->Stall("oak.txt");
  float progress = 0;
  auto note = The<AssetLoader>().Load<TextAsset>("notes/old oak", [&](float share) { progress = share; });
  Game.Run(0.1f);
  // Taken now, because LeafOfOak adds requests of its own behind it.
  auto request = Servers->Requests.back();
  request->Progress(8);
  EXPECT_EQ(LeafOfOak(), "Green");
  // The note has 16 bytes, so 8 are half of its download, which is expected to count as 0.45 of
  // the whole load.
  EXPECT_FLOAT_EQ(progress, 0.45f);

  request->Answer({.Body = "planted long ago"});
  Await(Game, note->GetTask());
  EXPECT_EQ(progress, 1);
}

TEST_F(CatalogTest, ASceneIsDownloadedAndKeepsItsPlaceInLine) {
  LoadCatalogs();
  auto park = The<SceneLoader>().Load("Park");
  auto added = The<SceneLoader>().Load("Empty", SceneMode::Added);
  // Only the second load is awaited; Park, which has files to fetch, must be done by then. The
  // green leaf shows that the needs of its needs came along.
  Await(Game, added);
  EXPECT_TRUE(park.IsDone());
  EXPECT_TRUE(The<World>().FindNamed("Green"));
  EXPECT_EQ(The<World>().Scenes().size(), 2);
}

}  // namespace engine
