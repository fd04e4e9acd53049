/*
 * Tests how assets are loaded between frames: each test asks for assets through handles or an
 * `AssetReference`, runs a frame of the test game and then looks at what has come of them.
 */
#include "engine/assets/AssetLoader.h"

#include "engine/assets/AssetReference.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/scene/Register.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

class Melody : public Object {
 public:
  explicit Melody(std::string_view key) : Key(key) {}
  std::string Key;
};
Ref<Melody> LoadMelody(std::string_view key) { return key == "silence" ? nullptr : New<Melody>(key); }
ASSET(Melody, LoadMelody)

class Concert : public Object {
 public:
  void Fields(engine::Fields& f) {
    f("Opening", Opening);
    f("Seats", Seats);
  }

  AssetReference<Melody> Opening;
  int Seats = 0;
};
RECORD(Concert)

struct AssetLoaderTest : testing::Test {
  void Write(std::string_view path, std::string_view data) { WriteFile(The<PersistentData>().PathOf(path), data); }

  TestGame Game;
  AssetLoader& Loader = The<AssetLoader>();
};

}  // namespace

TEST_F(AssetLoaderTest, LoadsBetweenTheFramesAndTellsHowFarItIs) {
  // With no time to spare the loader still loads one asset per frame, so the second has to wait
  // for the next.
  Loader.TimePerFrame = 0;
  std::vector<float> progress;
  auto first = Loader.Load<Melody>("waltz");
  auto second = Loader.Load<Melody>("polka", [&](float share) { progress.push_back(share); });
  EXPECT_FALSE(first->Asset());

  Game.Frame();
  EXPECT_TRUE(first->Asset());
  EXPECT_FALSE(second->GetTask().IsDone());
  Game.Frame();
  EXPECT_EQ(second->Asset().As<Melody>()->Key, "polka");
  // Each frame first tells 0 to all that wait, so two frames give two zeros, and the load itself
  // gives the 1.
  EXPECT_THAT(progress, testing::ElementsAre(0, 0, 1));
}

TEST_F(AssetLoaderTest, EndsAlsoWithoutAnAsset) {
  auto missing = Loader.Load<Melody>("silence"), unwanted = Loader.Load<Melody>("march");
  // A disposed handle keeps its place in the queue; its turn ends the task without loading
  // anything.
  unwanted->Dispose();
  Game.Frame();
  EXPECT_THROW(missing->GetTask().Result(), MissingAsset);
  EXPECT_TRUE(unwanted->GetTask().IsDone());
  EXPECT_FALSE(unwanted->Asset());
}

TEST_F(AssetLoaderTest, ARecordNamesAnAssetThatIsLoadedLater) {
  Write("config/autumn.json", R"({"Opening": "waltz"})");
  The<Assets>().AddFolder(The<PersistentData>().Folder());
  auto concert = The<Assets>().Load<Concert>("config/autumn");
  auto load = [&] {
    auto loading = concert->Opening.Load();
    Game.Frame();
    return loading.Result();
  };

  auto melody = load();
  EXPECT_EQ(melody->Key, "waltz");
  EXPECT_EQ(load(), melody);

  // Disposes the shared handle, which lets go of the melody; the next load makes a new handle but
  // finds the same melody in the library.
  Ref<IAssetReference>(concert->Opening)->Release();
  EXPECT_EQ(melody->ReferenceCount(), 2) << "Only this test and the library have it";
  EXPECT_EQ(load(), melody);
}

}  // namespace engine
