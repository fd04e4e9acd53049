/*
 * Checks the sharing, unloading and failing of keyed loads, and that assets of a catalog can still
 * be loaded after its loader was disposed. Posters and banners are made by functions registered
 * here, so these loads need no files. A load ends in a later frame, which lets a test act between
 * the request and `Game.Frame()`.
 */
#include "game/content/KeyedAssetLoader.h"

#include "engine/assets/TextAsset.h"
#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "engine/tasks/Combine.h"
#include "engine/test/Await.h"
#include "engine/test/ServedCatalog.h"
#include "game/content/CatalogLoader.h"

namespace content {

namespace {

class Poster final : public Object {};
class Banner final : public Object {};

// While this is false the function below makes no poster, and a load of one fails with
// `MissingAsset`.
bool isPrinting = true;
Ref<Poster> PrintPoster(std::string_view) { return isPrinting ? New<Poster>() : nullptr; }
ASSET(Poster, PrintPoster)
Ref<Banner> SewBanner(std::string_view) { return New<Banner>(); }
ASSET(Banner, SewBanner)

struct KeyedAssetLoaderTest : testing::Test {
  ~KeyedAssetLoaderTest() override {
    // The flag outlives the test, so one that cleared it would make the loads of the next tests
    // fail.
    isPrinting = true;
    Listening->Dispose();
  }

  Task<Ref<Poster>> Load(std::string key) { return Loader->LoadAssetAsync<Poster>(std::move(key)); }

  TestGame Game;
  Ref<KeyedAssetLoader> Loader = New<KeyedAssetLoader>();
  std::vector<std::string> Messages;
  Ref<IDisposable> Listening = Log::Listen([this](const LogEntry& entry) { Messages.push_back(entry.Message); });
};

}  // namespace

TEST_F(KeyedAssetLoaderTest, LoadsEachAssetOnceForAllWhoAsk) {
  // Both ask before a frame has passed, so the second joins the load of the first.
  auto first = Load("circus"), second = Load("circus");
  EXPECT_FALSE(Loader->IsAssetLoaded("circus"));
  Game.Frame();
  EXPECT_TRUE(Loader->IsAssetLoaded("circus"));
  EXPECT_TRUE(first.Result());
  EXPECT_EQ(second.Result(), first.Result());
  EXPECT_EQ(Load("circus").Result(), first.Result()) << "without a wait";
  // Three requests were made by now, and a second load would have added a second message.
  EXPECT_THAT(Messages, testing::ElementsAre("Resource: circus loaded successfully"));
  // "circus" is held as a poster already, so no banner is made for it.
  EXPECT_THROW(Loader->LoadAssetAsync<Banner>("circus").Result(), InvalidCast);
}

TEST_F(KeyedAssetLoaderTest, DropsWhatWasUnloadedOnItsWay) {
  auto unloaded = Load("circus");
  Loader->UnloadAsset("circus");
  // Nobody has asked for this key, and unloading it does nothing.
  Loader->UnloadAsset("opera");
  // The key has a new resource now. The first request still belongs to the old one and ends with
  // nothing, while this one gets its poster.
  auto again = Load("circus");
  Game.Frame();
  EXPECT_FALSE(unloaded.Result());
  EXPECT_TRUE(again.Result());

  auto late = Load("opera");
  // This catches "opera" on its way and "circus" when it is already loaded; both must be gone
  // afterwards.
  Loader->Dispose();
  Game.Frame();
  EXPECT_FALSE(late.Result());
  EXPECT_FALSE(Loader->IsAssetLoaded("circus"));
  EXPECT_THROW(Load("circus").Result(), ObjectDisposed);
}

TEST_F(KeyedAssetLoaderTest, AFailureLastsUntilTheAssetIsUnloaded) {
  isPrinting = false;
  auto failing = Load("circus");
  Game.Frame();
  EXPECT_THROW(failing.Result(), MissingAsset);
  isPrinting = true;
  // Posters could be made again, but the resource still holds its failed task and repeats the
  // failure. Unloading drops the resource, and with it the failure.
  EXPECT_THROW(Load("circus").Result(), MissingAsset);
  Loader->UnloadAsset("circus");
  auto again = Load("circus");
  Game.Frame();
  EXPECT_TRUE(again.Result());
}

TEST_F(KeyedAssetLoaderTest, CatalogsStayUsableAfterTheirLoaderHasLetGo) {
  auto servers = New<FakeTransport>();
  auto catalogs = New<CatalogLoader>();
  std::vector<Task<>> loads;
  for (std::string season : {"summer", "winter"}) {
    ServedCatalog catalog(season);
    catalog.Put(season + ".txt", "greetings");
    // Both loads go through one loader, which has room for a single handle, so neither catalog may
    // depend on being held.
    loads.push_back(catalogs->LoadCatalog(catalog.Publish(*servers)));
  }
  Await(Game, WhenAll(loads));
  catalogs->Dispose();
  for (auto key : {"summer", "winter"})
    EXPECT_EQ(Await(Game, Loader->LoadAssetAsync<TextAsset>(key))->Text(), "greetings");
}

TEST_F(KeyedAssetLoaderTest, ACatalogThatFailsTellsOnlyALoaderThatIsStillThere) {
  New<FakeTransport>()->Answer("", "", 404);
  auto kept = New<CatalogLoader>(), disposed = New<CatalogLoader>();
  auto failing = kept->LoadCatalog("https://h/shop"), unheard = disposed->LoadCatalog("https://h/shop");
  // Its load is still under way, so the failure arrives at a loader that is disposed and ends
  // quietly, without a log entry or an exception.
  disposed->Dispose();
  Game.ExpectError("404");
  EXPECT_THAT([&] { Await(Game, failing); },
              testing::ThrowsMessage<Failure>("Catalog: Failed to load catalog: https://h/shop"));
  EXPECT_NO_THROW(Await(Game, unheard));
}

}  // namespace content
