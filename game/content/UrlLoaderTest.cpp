/*
 * Downloads through a fake transport into the `downloads` folder and checks where files land, when
 * they are fetched again and what failures leave behind. `UrlLoader` gives the path, while
 * `PoemLoader` also reads the file and may refuse it. The fixture's `Load` waits for the result,
 * so a failed load throws there.
 */
#include "game/content/UrlLoader.h"

#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/test/Await.h"
#include "engine/test/FakeTransport.h"

namespace content {

namespace {

class PoemLoader final : public BaseFileLoader<std::string> {
 public:
  Task<std::string> Load(std::string url, CancellationToken token = {}) override {
    return LoadInternal(url, token, [](const std::string& poem) {
      // Stands for a parser that finds a file cut short.
      if (!poem.ends_with('.')) throw Failure("The poem has no end");
    });
  }
};

struct FileLoaders : testing::Test {
  std::string Load(std::string url, CancellationToken token = {}) { return Await(Game, Loader->Load(url, token)); }

  TestGame Game;
  Ref<FakeTransport> Servers = New<FakeTransport>();
  Ref<UrlLoader> Loader = New<UrlLoader>();
  std::filesystem::path Downloads = The<PersistentData>().PathOf("downloads");
};

}  // namespace

TEST_F(FileLoaders, AFileCrossesTheNetworkOnceWhateverItsHostAndQuery) {
  Servers->Answer("", "frames");
  // Host and query are dropped and the space becomes `%20`, so the next address names the same
  // file.
  EXPECT_EQ(Load("https://one.test/videos/a b.mp4?v=1"), Downloads / "videos/a%20b.mp4");
  EXPECT_EQ(ReadFile(Load("http://two.test:81/videos/a%20b.mp4?v=2")), "frames");
  EXPECT_EQ(Servers->Count(), 1);
}

TEST_F(FileLoaders, NoAddressLeadsOutOfTheFolder) {
  Servers->Answer("", "evil");
  // Dot segments, escaped or not, are resolved without climbing above the folder.
  for (auto path : {"../../evil", "a/%2e%2e/%2E%2E/evil", "/evil"}) {
    EXPECT_EQ(Load(fmt::format("https://h/{}", path)), Downloads / "evil");
  }
  // An escaped slash stays escaped and so is part of a file name.
  EXPECT_EQ(Load("https://h/..%2Fevil"), Downloads / "..%2Fevil");
  for (auto url : {"file:///etc/passwd", "videos/a.mp4"}) EXPECT_THROW(Load(url), ArgumentError);
  // These name a folder and not a file.
  for (auto url : {"https://h/videos/", "https://h/.."}) EXPECT_THROW(Load(url), FileFailure);
}

TEST_F(FileLoaders, WhatFailsOrIsCalledOffLeavesNoFile) {
  Servers->Answer("missing", "<html>", 404);
  Servers->Answer("unwanted", "frames");
  for (std::string url : {"https://h/missing", "https://h/stalled"}) {
    EXPECT_THAT([&] { Load(url); }, testing::ThrowsMessage<Failure>("[UrlLoader] failed to load data from " + url));
  }
  CancellationSource cancellation;
  auto unwanted = Loader->Load("https://h/unwanted", cancellation);
  cancellation.Cancel();
  EXPECT_THROW(Await(Game, unwanted), OperationCancelled);
  // Not even the folder is made.
  EXPECT_FALSE(std::filesystem::exists(Downloads));
}

TEST_F(FileLoaders, AnUnreadableFileIsNotKept) {
  auto poems = New<PoemLoader>();
  Servers->Answer("", "Roses are");
  EXPECT_THROW(Await(Game, poems->Load("https://h/poem")), Failure);
  EXPECT_FALSE(std::filesystem::exists(Downloads / "poem"));

  // A file left half written fails the check, is fetched again and replaced.
  WriteFile(Downloads / "poem", "Ros");
  Servers->Answer("", "Roses are red.");
  EXPECT_EQ(Await(Game, poems->Load("https://h/poem")), "Roses are red.");
  EXPECT_EQ(ReadFile(Downloads / "poem"), "Roses are red.");
}

}  // namespace content
