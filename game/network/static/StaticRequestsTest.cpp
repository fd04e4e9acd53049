/*
 * Checks what a config request gives when servers answer well, badly, late or not at all, and what
 * it leaves in the preferences. A fetch goes through a fake transport whose answers the tests set
 * beforehand, and the game runs until the result is there. Good texts are kept under two keys,
 * "current" and "old", each a JSON object from a file's address to its text.
 */
#include "game/network/static/StaticRequests.h"

#include "engine/files/Preferences.h"
#include "engine/net/ContentServer.h"
#include "engine/test/Await.h"
#include "engine/test/FakeTransport.h"

namespace network {

using enum host::ApiEnvironment;

struct StaticRequests : testing::Test {
  // -1 when there is no record.
  int FetchRepeats(host::ApiEnvironment environment = prod) {
    auto config = Await(Game, GlintraPlaqueConfigRequest(environment).GetAsync());
    return config ? config->Repeats : -1;
  }
  int FetchRepeatsOf(std::string text) {
    Servers->Answer("", std::move(text));
    return FetchRepeats();
  }

  const std::string Key = "Tovnik2.Scripts.Common.Network.Requests.GlintraPlaqueConfigRequest_";
  TestGame Game;
  Ref<FakeTransport> Servers = New<FakeTransport>();
};

TEST_F(StaticRequests, EachEnvironmentHasItsOwnFileAndItsOwnCopy) {
  // The field is found although its capitals differ, and a member that the record doesn't have
  // does no harm.
  EXPECT_EQ(FetchRepeatsOf(R"({"REPEATS": 3, "unknown": 1})"), 3);
  EXPECT_EQ(Servers->LastRequest().Url,
            "https://content.test/Solvarn/Configs/Static/Production/AndroidPlaqueConfig.json");

  Servers->Refuse("");
  // The copy just saved for production must not serve here, so the fetch ends with an error and no
  // record.
  Game.ExpectError("from https://content.test/Solvarn/Configs/Static/Debug/AndroidPlaqueConfig.json (no cache)");
  EXPECT_EQ(FetchRepeats(test), -1);
}

TEST_F(StaticRequests, TheLastGoodTextServesWhateverFails) {
  FetchRepeatsOf(R"({"repeats": 3})");
  // From here on a 3 can come only from what was saved before the restart.
  Game.Restart();
  Servers->Install();
  // The copy was saved under the address without a port. It must still be found when the same host
  // gets one.
  The<ContentServer>().SetAddress("https://content.test:8080");

  // None of these gives a record, so none may take the place of the good copy: no JSON, JSON cut
  // short, a list where a number belongs.
  for (auto text : {"<html>Hotel wifi</html>", R"({"repeats": 4)", R"({"repeats": []})", ""}) {
    EXPECT_EQ(FetchRepeatsOf(text), 3) << text;
  }
  // The body is readable, but the status is not a success, so the 5 must not count.
  Servers->Answer("", R"({"repeats": 5})", 404);
  EXPECT_EQ(FetchRepeats(), 3);
  Servers->Stall("");
  EXPECT_EQ(FetchRepeats(), 3);

  EXPECT_EQ(FetchRepeatsOf(R"({"repeats": 6})"), 6);
  std::string file = "https://content.test:8080/Solvarn/Configs/Static/Production/AndroidPlaqueConfig.json";
  // A new good text moves the one before it to "old", and both are now filed under the address
  // with the port.
  EXPECT_EQ(ParseJson(The<Preferences>().Text(Key + "old")), (Json{{file, R"({"repeats": 3})"}}));
  EXPECT_EQ(ParseJson(The<Preferences>().Text(Key + "current")), (Json{{file, R"({"repeats": 6})"}}));

  Servers->Refuse("");
  // Another host is another file: the copies of the first one don't serve for it.
  The<ContentServer>().SetAddress("https://another-host.test:8080");
  Game.ExpectError("(no cache)");
  EXPECT_EQ(FetchRepeats(), -1);
}

TEST_F(StaticRequests, WhatTheDeviceHasNotYetIsTriedTwice) {
  int tries = 0;
  Servers->On("", [&](HttpLine& line) {
    line.Answer(++tries == 1 ? HttpResponse{.Status = 503} : HttpResponse{.Body = R"({"repeats": 3})"});
  });
  EXPECT_EQ(FetchRepeats(), 3);
  // Now there is a copy. The first try fails again with 503, and the copy answers without a second
  // one.
  tries = 0;
  EXPECT_EQ(FetchRepeats(), 3);
  EXPECT_EQ(tries, 1);
}

TEST_F(StaticRequests, ADamagedCopyIsDropped) {
  // One record is no JSON at all, the other is JSON but no object. Neither may stop a new text
  // from being used and saved.
  The<Preferences>().Set(Key + "current", "{\"cut");
  The<Preferences>().Set(Key + "old", "[1]");
  EXPECT_EQ(FetchRepeatsOf(R"({"repeats": 3})"), 3);
  EXPECT_EQ(FetchRepeatsOf("garbage"), 3);

  // This record can be read, but the text in it is cut. The server still answers "garbage", so
  // nothing is left to serve, and the bad entry is taken out.
  The<Preferences>().Set(
      Key + "current",
      R"({"https://content.test/Solvarn/Configs/Static/Production/AndroidPlaqueConfig.json": "{cut"})");
  Game.ExpectError("Failed to get config from cache ");
  EXPECT_EQ(FetchRepeats(), -1);
  EXPECT_EQ(The<Preferences>().Text(Key + "current"), "{}");
}

TEST_F(StaticRequests, ALateAnswerIsWorthItsWaitWhenTheCopyIsDamaged) {
  The<Preferences>().Set(
      Key + "current",
      R"({"https://content.test/Solvarn/Configs/Static/Production/AndroidPlaqueConfig.json": "{cut"})");
  Ref<HttpLine> late;
  // Keeps the line open, so that the test itself decides when the answer comes.
  Servers->On("", [&](HttpLine& line) { late = &line; });
  auto config = GlintraPlaqueConfigRequest(prod).GetAsync();
  Game.Run(10);
  ASSERT_FALSE(config.IsDone());
  late->Answer({.Body = R"({"repeats": 3})"});
  EXPECT_EQ(Await(Game, config)->Repeats, 3);
  Servers->Refuse("");
  EXPECT_EQ(FetchRepeats(), 3) << "It is kept";
}

TEST_F(StaticRequests, AnyTextCountsWhereNoRecordIsRead) {
  // The second text must replace the copy of the first, or the refused request would bring back
  // the earlier one.
  for (auto text : {"step one", ""}) {
    Servers->Answer("", text);
    EXPECT_EQ(Await(Game, Match3TutorialConfigRequest(prod).GetAsyncRaw()), text);
    Servers->Refuse("");
    EXPECT_EQ(Await(Game, Match3TutorialConfigRequest(prod).GetAsyncRaw()), text);
  }
}

}  // namespace network
