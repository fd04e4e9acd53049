/*
 * Checks what `Preferences` keeps in memory against the JSON file on the disk. Some tests restart
 * the game to read the values back, others read or replace the file directly, as another game
 * would. A file must be in place before the first `The<Preferences>()` of a test, because the
 * constructor loads it.
 */
#include "engine/files/Preferences.h"

#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/test/TestGame.h"

namespace engine {

TEST(Preferences, LastFromOneRunToTheNext) {
  TestGame game;
  The<Preferences>().Set("name", "Айгерім \"\\\n");
  The<Preferences>().Set("level", -7);
  // It is written as 1.0, not 1, and so comes back as a `float`. As an `int`, `Float` would answer
  // the default.
  The<Preferences>().Set("volume", 1.0f);
  The<Preferences>().Set("gone", 1);
  The<Preferences>().Remove("gone");

  // Nothing has called `Save`, so the destructor has to write the values.
  game.Restart();

  auto& preferences = The<Preferences>();
  EXPECT_EQ(preferences.Text("name"), "Айгерім \"\\\n");
  EXPECT_EQ(preferences.Int("level"), -7);
  EXPECT_EQ(preferences.Float("volume"), 1);
  EXPECT_FALSE(preferences.Has("gone"));
}

TEST(Preferences, AnswerTheDefaultForWhatIsMissingOrOfAnotherKind) {
  TestGame game;
  auto& preferences = The<Preferences>();
  preferences.Set("level", 7);
  EXPECT_EQ(preferences.Text("level", "none"), "none");
  // The stored 7 is an `int`, and reading it as another kind doesn't convert it.
  EXPECT_EQ(preferences.Float("level", 0.5f), 0.5f);
  EXPECT_EQ(preferences.Int("nothing", 3), 3);
}

TEST(Preferences, ReachTheDiskAtOnceWhenAskedAndSoonByThemselves) {
  TestGame game;
  auto file = The<PersistentData>().PathOf("preferences.json");
  auto& preferences = The<Preferences>();

  preferences.Set("a", 1);
  preferences.Save();
  EXPECT_EQ(nlohmann::json::parse(ReadFile(file)), nlohmann::json({{"a", 1}}));

  preferences.Set("b", 2);
  // Longer than the one second that a change waits.
  game.Run(2);
  EXPECT_EQ(nlohmann::json::parse(ReadFile(file)), nlohmann::json({{"a", 1}, {"b", 2}}));
}

TEST(Preferences, KeepWhatAnotherGameHasChangedMeanwhile) {
  TestGame game;
  auto file = The<PersistentData>().PathOf("preferences.json");
  WriteFile(file, R"({"sound": 1, "level": 1, "call": 1})");
  auto& preferences = The<Preferences>();

  // Plays the other game, which changes "sound" and adds "lesson" after this one has loaded its
  // values.
  WriteFile(file, R"({"sound": 0, "level": 1, "call": 1, "lesson": 1})");
  preferences.Set("level", 2);
  preferences.Remove("call");
  preferences.Save();
  // "sound" is still 1 in memory but was not changed here, so the file's 0 stays. "level" and
  // "call" were changed here and win over the file.
  EXPECT_EQ(nlohmann::json::parse(ReadFile(file)), nlohmann::json({{"sound", 0}, {"level", 2}, {"lesson", 1}}));

  std::filesystem::remove(file);
  preferences.Set("level", 3);
  preferences.Save();
  // Without a file all that is in memory gets written: "sound" with the 1 that was loaded, but no
  // "lesson", which this game never read.
  EXPECT_EQ(nlohmann::json::parse(ReadFile(file)), nlohmann::json({{"sound", 1}, {"level", 3}}));
}

TEST(Preferences, ABrokenFileIsSetAsideAndTheGameGoesOn) {
  // An empty file, one that was cut off, and valid JSON that is no object.
  for (auto broken : {"", "{\"level\": 7", "[1, 2]"}) {
    TestGame game;
    game.ExpectError("Preferences start anew");
    auto file = The<PersistentData>().PathOf("preferences.json");
    WriteFile(file, broken);

    EXPECT_FALSE(The<Preferences>().Has("level"));
    The<Preferences>().Set("level", 1);
    The<Preferences>().Save();

    EXPECT_EQ(ReadFile(file.native() + ".broken"), broken);
    game.Restart();
    EXPECT_EQ(The<Preferences>().Int("level"), 1);
  }
}

TEST(Preferences, NumbersThatDoNotFitAreRefused) {
  TestGame game;
  // The first two errors come from loading, the third from `Set`.
  for (auto error : {"'level' is dropped", "'zoom' is dropped", "'volume' can't be nan"}) game.ExpectError(error);
  // 4294967297 is 2^32 + 1, which would become 1 if it were cut to 32 bits; 1e300 is far above the
  // largest `float`.
  WriteFile(The<PersistentData>().PathOf("preferences.json"), R"({"level": 4294967297, "zoom": 1e300, "volume": 0.5})");
  auto& preferences = The<Preferences>();

  preferences.Set("volume", NAN);

  EXPECT_FALSE(preferences.Has("level") || preferences.Has("zoom"));
  EXPECT_EQ(preferences.Float("volume"), 0.5f);
}

}  // namespace engine
