/*
 * Writes small bank files into a folder of assets and loads them through a real
 * `KeyedAssetLoader`. Frames are advanced by hand, as a first load needs one to arrive. The
 * fixture gathers warnings from the log, so that the tests can count the retries, and looks into
 * `Sounds` to see what was registered.
 */
#include "game/content/sound/BaseSoundBanksLoader.h"

#include "engine/assets/AssetLoader.h"
#include "engine/assets/TextAsset.h"
#include "engine/base/Log.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/sound/SoundError.h"
#include "engine/sound/Sounds.h"
#include "engine/test/Ear.h"
#include "engine/test/TestGame.h"
#include "game/content/KeyedAssetLoader.h"

namespace content {

namespace {

struct BaseSoundBanksLoaderTest : testing::Test {
  BaseSoundBanksLoaderTest() {
    The<Assets>().AddFolder(Folder);
    auto bytes = SoundBank{{New<SoundEvent>("event:/Tone", ToneClip(440, 0.1f))}}.ToBytes();
    // Two files share the name `town` under different keys.
    for (auto file : {"town.bank", "again/town.bank", "board.bank"}) WriteFile(Folder / file, bytes);
  }
  // The listener holds `this`, so it has to go with the fixture.
  ~BaseSoundBanksLoaderTest() override { Listening->Dispose(); }

  // Puts so many loads ahead of the next one, each of which takes a frame.
  void DelayLoads(int frames) {
    // With no time to spend, the loader gets through one load per frame.
    The<AssetLoader>().TimePerFrame = 0;
    for (int i = 0; i < frames; ++i) Ahead.push_back(The<AssetLoader>().Load<TextAsset>("board"));
  }

  static bool Has(const std::string& bank) { return The<Sounds>().HasBankLoaded(bank); }

  TestGame Game;
  std::filesystem::path Folder = The<PersistentData>().PathOf("banks");
  Ref<KeyedAssetLoader> Keyed = New<KeyedAssetLoader>();
  Ref<BaseSoundBanksLoader> Loader = New<BaseSoundBanksLoader>(Keyed, 5, 15);
  std::vector<Ref<AssetHandle>> Ahead;
  std::vector<std::string> Warnings;
  Ref<IDisposable> Listening = Log::Listen([this](const LogEntry& entry) {
    if (entry.Level == LogLevel::Warning) Warnings.push_back(entry.Message);
  });
};

}  // namespace

TEST_F(BaseSoundBanksLoaderTest, RegistersEachNameOnceUntilItUnloadsOrIsDisposed) {
  EXPECT_TRUE(Loader->Load({}).IsDone());
  Loader->Load({"town", "again/town", "board"});
  Game.Frame();
  Loader->Load({"town"}).Result();
  EXPECT_TRUE(Has("town") && Has("board"));

  Loader->Unload();
  EXPECT_FALSE(Has("town") || Has("board"));

  Loader->Load({"town"}).Result();
  // This one leaves its banks registered when it is disposed.
  auto lasting = New<BaseSoundBanksLoader>(Keyed, false, 5, 15);
  lasting->Load({"board"}).Result();
  EXPECT_TRUE(Has("town"));
  Loader->Dispose();
  lasting->Dispose();
  EXPECT_FALSE(Has("town"));
  EXPECT_TRUE(Has("board"));
}

TEST_F(BaseSoundBanksLoaderTest, AMissingBankUsesUpItsAttemptsAndKeepsTheOthersOut) {
  Game.ExpectError("The sound bank lost could not be loaded");

  auto loading = Loader->Load({"town", "lost"});
  Game.Frame();

  EXPECT_THROW(loading.Result(), MissingAsset);
  // Five attempts make four warnings, as the last failure is logged as an error.
  EXPECT_THAT(Warnings, testing::ElementsAre(testing::EndsWith("lost again, retry 1"), testing::EndsWith("retry 2"),
                                             testing::EndsWith("retry 3"), testing::EndsWith("retry 4")));
  // `town` did load, but registration waits for all.
  EXPECT_FALSE(Has("town"));
}

TEST_F(BaseSoundBanksLoaderTest, ABrokenBankFailsTheLoadAndLeavesThoseBeforeIt) {
  WriteFile(Folder / "board.bank", "<html>");

  auto loading = Loader->Load({"town", "board"});
  Game.Frame();

  EXPECT_THROW(loading.Result(), SoundError);
  // Registration goes in order, so `town` was in before `board` failed.
  EXPECT_TRUE(Has("town"));
}

TEST_F(BaseSoundBanksLoaderTest, ASlowLoadIsJoinedByTheNextAttempt) {
  // With 19 loads ahead, `town` arrives in the 20th frame of a second each. The first attempt
  // gives up after 15 seconds and the second picks up the same load, well within its own 15.
  DelayLoads(19);

  auto loading = Loader->Load({"town"});
  for (int second = 0; second < 20; ++second) Game.Frame(1);

  loading.Result();
  EXPECT_THAT(Warnings, testing::ElementsAre(testing::EndsWith("retry 1")));
  EXPECT_TRUE(Has("town"));
}

TEST_F(BaseSoundBanksLoaderTest, DisposalEndsAWaitingLoadAtOnceAndNothingIsRegisteredLater) {
  auto loading = Loader->Load({"town"});

  Loader->Dispose();

  // No frame has passed since the disposal.
  EXPECT_THROW(loading.Result(), OperationCancelled);
  EXPECT_THROW(Loader->Load({}).Result(), OperationCancelled);
  Game.Run(1);
  EXPECT_FALSE(Has("town"));
  EXPECT_THAT(Warnings, testing::IsEmpty());
}

TEST_F(BaseSoundBanksLoaderTest, ADisposedKeyedLoaderIsNoSuccess) {
  auto overtaken = Loader->Load({"town"});
  Keyed->Dispose();
  Game.Frame();
  // A load cut off by the keyed loader ends as cancelled, without a retry.
  EXPECT_THROW(overtaken.Result(), OperationCancelled);

  Game.ExpectError("after the keyed asset loader was disposed");
  // A request made afterwards is refused at the start.
  EXPECT_THROW(Loader->Load({"town"}).Result(), ObjectDisposed);
}

}  // namespace content
